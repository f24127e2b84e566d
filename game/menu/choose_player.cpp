/*
 * Carries the list of players from the settings to the screen's script and reads the choice back
 * from the radio buttons. The names go out as a piece of Lua code that calls UpdatePlayerChoices.
 * PostChildrenInit sends them before it notes the starting selection, since the script may switch
 * buttons in that call and UserChanged compares with what was noted.
 */
#include "game/menu/choose_player.h"

#include "engine/script/bind.h"
#include "engine/script/lua_quote.h"
#include "engine/windows/button.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/progress/settings.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TChoosePlayer, TWindow)

static constexpr int kMostChoices = 10;

TChoosePlayer::TChoosePlayer()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("SetPlayerChoices", this, &TChoosePlayer::SetPlayerChoices);
    mLua.Member("GetCurrentSelectedUser", this, &TChoosePlayer::GetCurrentSelectedUser);
    mLua.Member("GetSelectedPlayerName", this, &TChoosePlayer::GetSelectedPlayerName);
    mLua.Member("UserChanged", this, &TChoosePlayer::UserChanged);
    mLua.Member("UpdateStartSelectedIndex", this, &TChoosePlayer::UpdateStartSelectedIndex);
}

void TChoosePlayer::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    SetPlayerChoices();
    UpdateStartSelectedIndex();
}

void TChoosePlayer::SetPlayerChoices() {
    TSettings* settings = TSettings::GetInstance();
    str        names;
    // The names stop at kMostChoices, but the count sent below does not: with 12 users the script
    // gets 10 names and the number 12.
    for (int i = 0; i < std::min(settings->GetNumUsers(), kMostChoices); ++i)
        names += LuaQuote(settings->GetUserName(i)) + ",";
    // The names pass through LuaQuote because they become part of Lua source. The comma left after
    // the last one is allowed in a Lua table.
    TWindowManager::GetInstance()->GetScript()->DoLuaString(str::getFormatted("UpdatePlayerChoices(%d, %d, {",
                                                                              settings->GetCurrentUser(),
                                                                              settings->GetNumUsers()) +
                                                            names + "})");
}

int TChoosePlayer::GetCurrentSelectedUser() {
    // A button that does not exist is passed over and does not end the search; the lowest one that
    // is on wins.
    for (int i = 0; i < kMostChoices; ++i)
        if (const TButton* button = FindChild<TButton>(str::getFormatted("button%d", i));
            button && button->IsOn())
            return i;
    return 0;
}

str TChoosePlayer::GetSelectedPlayerName() {
    return TSettings::GetInstance()->GetUserName(GetCurrentSelectedUser());
}
