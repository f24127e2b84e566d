/*
 * Sends scores and medals and waits for the answer without blocking. SubmitToServer() hands the
 * data to the hiscores object, tells the script that it is busy and starts the window animation;
 * OnTaskAnimate() then asks for the status at each step until the request has ended. Success
 * leaves a result in the script and closes the dialog, while failure keeps it open with the error.
 * GetLuaSetupVars() gives the script its starting values.
 */
#include "game/menu/server_submit.h"

#include "engine/script/bind.h"
#include "engine/script/lua_quote.h"
#include "engine/windows/message.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/text_edit.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/progress/settings.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TServerSubmit, TWindow)

static constexpr char kLastName[] = "_anonusername"; // of the profile

// Dereferences the pointer unchecked, so the settings must already hold a hiscores object when
// this is called.
static TQkHiscores& Scores() {
    return *TSettings::GetInstance()->mHiscores;
}

static void SwitchModes(bool busy) {
    TWindowManager::GetInstance()->GetScript()->DoLuaString(busy ? "SwitchModes(true)"
                                                                 : "SwitchModes(false)");
}

TServerSubmit::TServerSubmit()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("SubmitToServer", this, &TServerSubmit::SubmitToServer);
}

void TServerSubmit::Register() {
    BindLuaFunction(TPlatform::GetInstance()->GetScript(), "GetLuaServerSubmitSetupVars", &GetLuaSetupVars);
}

// The result is Lua source to be run, which is why the texts pass through LuaQuote(): a quote mark
// in a name must not end the string early. In medals mode it stops before gEligibleScore, which
// then keeps the value it had.
str TServerSubmit::GetLuaSetupVars(bool medalsMode) {
    TSettings* settings = TSettings::GetInstance();
    str        account, password;
    const bool isRemembered = Scores().GetRememberedUserInfo(&account, &password);
    str        text =
        "gNameEdit=" + LuaQuote(settings->mPrefs.GetStr(kLastName, str(), settings->GetCurrentUser())) + "; ";
    text += "gAccountEdit=" + LuaQuote(isRemembered ? account : str()) + "; ";
    text += "gPassEdit=" + LuaQuote(isRemembered ? password : str()) + "; ";
    text += isRemembered ? "gRemember=true; " : "gRemember=false; ";
    if (medalsMode) return text + "gMedalsMode=true;";
    int score = 0;
    // A failed lookup counts as a score of 0, whatever it may have written.
    if (!Scores().GetUserBestScore(TQkHiscores::kBest, &score)) score = 0;
    return text + "gMedalsMode=false;" + str::getFormatted("gEligibleScore=%d", score);
}

void TServerSubmit::Show(const char* child, bool visible) {
    TWindow* window = GetChildWindow(child);
    if (!window) return;
    window->SetFlag(kVisible, visible);
    if (visible) window->SetFlag(kEnabled, true); // the script's EnableWindow takes both away
}

bool TServerSubmit::OnMessage(const TMessage& message) {
    if (message.type != TMessage::kTextEditChanged) return false;
    // One filled entry is enough, and an entry that the dialog lacks counts as empty.
    bool isFilled = false;
    for (const char* name : {"nameedit", "accountedit"})
        if (const TTextEdit* entry = FindChild<TTextEdit>(name)) isFilled |= !entry->GetText().empty();
    Show("submittoserver", isFilled);
    // The button vanishes without the mouse having moved, so it is told by hand that the mouse has
    // left.
    if (TWindow* button = GetChildWindow("submittoserver"); button && !isFilled) button->OnMouseLeave();
    return true;
}

void TServerSubmit::SubmitToServer(const str& name, const str& account, const str& password, bool remember,
                                   bool medalsOnly) {
    const auto mode = medalsOnly ? TQkHiscores::kMedals : TQkHiscores::kEverything;
    // An empty account means an anonymous player: the name is kept in the current user's
    // preferences, where GetLuaSetupVars() finds it for gNameEdit next time, and goes out with an
    // empty password.
    if (account.empty()) {
        TSettings* settings = TSettings::GetInstance();
        settings->mPrefs.SetStr(kLastName, name, settings->GetCurrentUser());
        settings->mPrefs.Save();
        Scores().SubmitData(name, str(), remember, mode);
    } else {
        Scores().SubmitData(account, password, remember, mode);
    }
    SwitchModes(true);
    StartWindowAnimation(20);
}

bool TServerSubmit::OnTaskAnimate() {
    str       error;
    bool      isQualified = false;
    const int status = Scores().GetServerRequestStatus(&error, &isQualified);
    // 1 means that the request is still under way, and true keeps the polling alive; 0 is success,
    // and other values are handled as failure below.
    if (status == 1) return true;
    if (status == 0) {
        TWindowManager* windows = TWindowManager::GetInstance();
        // At once: a text might wait until the dialog has returned.
        windows->GetScript()->SetGlobalString("gReturnValue", isQualified ? "qualified" : "success");
        if (const TModalWindow* dialog = FindParentModal()) windows->PopModal(dialog->GetID());
        return false;
    }
    if (TText* text = FindChild<TText>("submiterror")) text->SetText(error);
    Show("submiterror", true);
    Show("submitconnect", false);
    Show("submiterrorok", true);
    return false;
}
