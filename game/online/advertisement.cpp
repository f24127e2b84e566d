/*
 * Chooses an advertisement by id from a JSON file and turns it into the script of a popup, or into
 * an empty string when none is to be shown. The functions for an open popup are bound when its
 * window is made. GetScript passes the settings from the file on to TPromotionalNetwork, which
 * also keeps the time of the last advertisement.
 */
#include "game/online/advertisement.h"

#include "engine/script/bind.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/online/popup_content.h"
#include "game/online/popup_scripts.h"
#include "game/online/promotional_layout.h"
#include "game/online/promotional_network.h"

#include <ctime>

using namespace OV51;

OV_DYNAMIC_CREATE(TAdvertisement, TWindow)

static constexpr TPopupContent kContent = {"promo/ads/ads.json", "ads", "promo/ads/popuptemplate.json", true};

TAdvertisement::TAdvertisement()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Function("AdvertisementButton_appstore", &OpenAppStore);
    mLua.Function("AdvertisementSetFocus", &SetFocus);
    mLua.Function("AdvertisementPPNOK", &ShowOkPrompt);
    TPromotionalNetwork::GetInstance()->mLastAdTime = 0;
}

// And takes the time, for the next one
static bool IsTooEarly(TPromotionalNetwork* network) {
    const auto now = int32_t(std::time(nullptr));
    // 0 means that no time has been taken yet. With an interval of 300 and the last time at 1000,
    // a call at 1200 is refused and leaves 1000 standing; one at 1300 passes.
    if (network->mLastAdTime != 0 && now - network->mLastAdTime < network->mAdInterval) return true;
    network->mLastAdTime = now;
    return false;
}

str TAdvertisement::GetScript(str id, str level) {
    TPromotionalNetwork* network = TPromotionalNetwork::GetInstance();
    const Json::Value    file = TPopupContent::ReadJsonFile(kContent.mFile);
    const TPopupValues   config(file);
    if (const auto* seconds = config.Find("config.rgasleeptime"))
        network->mReturnToGameSleepTime = seconds->text.to_int();
    if (const auto* seconds = config.Find("config.adtimedelta"))
        network->mAdInterval = seconds->text.to_int();
    // Only after the settings are read, since the file may have changed mAdInterval.
    if (IsTooEarly(network)) return str();

    const Json::Value ad = kContent.Select(file, id);
    const bool        asksForEmail = ad.isObject() && ad.isMember("email");
    if (asksForEmail && !network->HasPreferences()) return str();
    TPopupValues own;
    own.Set("ad_id", id);
    own.Set("level", level);
    own.Set("category", id == "pregame" ? "PGA" : id == "returntogame" ? "RGA" : "IGA");
    std::vector<const char*> blocks = {"closebox", "close", "appstore", "email"};
    if (!network->HasPreferences()) blocks.push_back("moregamesiga");
    return TPopupContent::GetPopup(asksForEmail ? gkEmailCapture : gkAdvertisement, ad, own, blocks);
}

str TAdvertisement::GetAdvertisementString(str id, str key) {
    return kContent.GetText(id, key);
}

str TAdvertisement::GetAdvertisementOKString(str key) {
    return kContent.GetMessage(key);
}

void TAdvertisement::OpenAppStore(str link) {
    PromotionalLayout::OpenLink(link);
}

void TAdvertisement::SetFocus(str name) {
    TWindowManager* windows = TWindowManager::GetInstance();
    TModalWindow*   top = windows->GetTopModalWindow();
    TWindow*        target = name.empty() || !top ? nullptr : top->GetChildWindow(name);
    TWindow*        before = windows->GetFocus();
    // The old window is told before the focus moves and learns which window gets it, or null when
    // the name is empty or no modal window is open. If the focus stays where it is, nobody is
    // told.
    if (before && before != target) before->OnLoseFocus(target);
    windows->SetFocus(target);
}

str TAdvertisement::ShowOkPrompt(str key) {
    return kContent.GetMessageBox(gkPPNOk, key);
}
