/*
 * Builds the script of the popup that asks for an e-mail address, from a JSON file and a template.
 * GetScript decides whether there is anything to show, and the other string functions look up
 * single texts in the same content. The window binds the functions for focus and OK prompt when it
 * is made; the one for focus is shared with the advertisements.
 */
#include "game/online/enter_email_generic.h"

#include "engine/files/json.h"
#include "engine/platform/handheld_platform.h"
#include "engine/script/bind.h"
#include "game/online/advertisement.h"
#include "game/online/popup_content.h"
#include "game/online/popup_scripts.h"
#include "game/online/promotional_network.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TEnterEmailGeneric, TWindow)

static constexpr TPopupContent kContent = {"assets/enteremail/enteremail.json", "enteremail",
                                           "assets/enteremail/enteremailpopuptemplate.json", false};

TEnterEmailGeneric::TEnterEmailGeneric()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Function("EnterEmailSetFocus", &TAdvertisement::SetFocus);
    mLua.Function("EnterEmailPPNOK", &EnterEmailShowOkPrompt);
}

// The first entry speaks for all.
static bool IsValid(const Json::Value* entries) {
    // Tested in this order, so that a missing list, a value that is no array or an empty one is
    // turned down before the first entry is read.
    return entries && entries->isArray() && !entries->empty() && JsonText((*entries)[0], "headline") &&
           JsonText((*entries)[0], "subline");
}

str TEnterEmailGeneric::GetScript(str id, str /*unused*/) {
    const TPromotionalNetwork* network = TPromotionalNetwork::GetInstance();
    // Without preferences or the folder the answer is empty, and the file isn't even read.
    if (!network->HasPreferences() || !network->CheckIfFolderExist("assets/enteremail/")) return str();
    const Json::Value file = TPopupContent::ReadJsonFile(kContent.mFile);
    if (!IsValid(JsonMember(file, kContent.mEntries))) return str();
    TPopupValues own;
    own.Set("ad_id", id);
    return TPopupContent::GetPopup(gkEnterEmail, kContent.Select(file, id), own, {"closebox", "close"});
}

str TEnterEmailGeneric::GetEnterEmailString(str id, str key) {
    return kContent.GetText(id, key);
}

str TEnterEmailGeneric::GetEnterEmailOKString(str key) {
    return kContent.GetMessage(key);
}

str TEnterEmailGeneric::EnterEmailShowOkPrompt(str key) {
    return kContent.GetMessageBox(gkEnterEmailPPNOk, key);
}

void TEnterEmailGeneric::RGACloseKeyboard() {
    THandheldPlatform::GetInstance()->HideKeyboard();
}
