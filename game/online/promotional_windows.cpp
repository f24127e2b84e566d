/*
 * Makes the promotional windows and their functions known to scripts, and later shows a widget
 * that had to wait for its pictures. Registration needs the window manager and its script to
 * exist. ShowPendingWidget takes the request left in TPromotionalNetwork, builds the window by
 * hand and hangs it into the top screen.
 */
#include "game/online/promotional_windows.h"

#include "engine/app/swipe_window.h"
#include "engine/script/bind.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/online/advertisement.h"
#include "game/online/enter_email_generic.h"
#include "game/online/more_games.h"
#include "game/online/more_games_list.h"
#include "game/online/more_games_widget.h"
#include "game/online/more_games_widget_freemium.h"
#include "game/online/more_games_widget_iga.h"
#include "game/online/promotional_files.h"

using namespace OV51;

void RegisterPromotionalWindows() {
    TWindowManager* windows = TWindowManager::GetInstance();
    TSwipeWindow::Register();
    // Scripts create the windows by these names, so a change here must be made in the scripts as
    // well.
    windows->AddWindowType("Advertisement", TAdvertisement::ClassId());
    windows->AddWindowType("EnterEmail", TEnterEmailGeneric::ClassId());
    windows->AddWindowType("MoreGames", TMoreGames::ClassId());
    windows->AddWindowType("MoreGamesList", TMoreGamesList::ClassId());
    windows->AddWindowType("MoreGamesWidget", TMoreGamesWidget::ClassId());
    windows->AddWindowType("MoreGamesWidgetFreemium", TMoreGamesWidgetFreemium::ClassId());
    windows->AddWindowType("MoreGamesWidgetIGA", TMoreGamesWidgetIGA::ClassId());

    TScript* script = windows->GetScript();
    // These become functions in the window manager's own script; the names are again what scripts
    // call.
    BindLuaFunction(script, "GetAdvertisement", &TAdvertisement::GetScript);
    BindLuaFunction(script, "GetAdvertisementString", &TAdvertisement::GetAdvertisementString);
    BindLuaFunction(script, "GetAdvertisementOKString", &TAdvertisement::GetAdvertisementOKString);
    BindLuaFunction(script, "GetEnterEmail", &TEnterEmailGeneric::GetScript);
    BindLuaFunction(script, "GetEnterEmailString", &TEnterEmailGeneric::GetEnterEmailString);
    BindLuaFunction(script, "GetEnterEmailOKString", &TEnterEmailGeneric::GetEnterEmailOKString);
    BindLuaFunction(script, "RGACloseKeyboard", &TEnterEmailGeneric::RGACloseKeyboard);
}

// Null for the plain kind and for none, which ShowPendingWidget takes as nothing to show.
static TWindow* MakeWidget(TPromotionalNetwork::EWidget kind) {
    if (kind == TPromotionalNetwork::kInGameWidget) return new TMoreGamesWidgetIGA;
    return kind == TPromotionalNetwork::kFreemiumWidget ? new TMoreGamesWidgetFreemium : nullptr;
}

void ShowPendingWidget() {
    TPromotionalNetwork* network = TPromotionalNetwork::GetInstance();
    TModalWindow*        top = TWindowManager::GetInstance()->GetTopModalWindow();
    // Returning here leaves the request in place, so a later call tries again once there is a top
    // window and the folder has arrived.
    if (network->mPendingWidget == TPromotionalNetwork::kNoWidget || !top ||
        !network->CheckIfFolderExist(str("assets/") + kPromoCommonFolder))
        return;
    // From here on the request is spent, even if the widget is no longer allowed or its kind
    // yields no window. It is therefore shown once at most.
    const auto kind = std::exchange(network->mPendingWidget, TPromotionalNetwork::kNoWidget);
    TWindow*   widget = network->mWidgetAllowed ? MakeWidget(kind) : nullptr;
    if (!widget) return;

    lua_State* lua = TWindowManager::GetInstance()->GetScript()->GetState();
    // No script describes this window, so its style is made from an empty table and the window
    // starts with its defaults.
    lua_newtable(lua);
    const TLuaTable noKeys(lua);
    TWindowStyle    style(noKeys);
    widget->PostChildrenInit(style);

    TWindow* holder = kind == TPromotionalNetwork::kFreemiumWidget
                          ? top->GetChildWindow("MoreGamesWidgetFreemiumHolder")
                          : nullptr;
    // Whatever the holder shows gives way first, or the new strip would join it. Other kinds, and
    // screens without a holder, take the widget directly.
    if (holder) holder->DestroyAllChildren();
    (holder ? holder : top)->AdoptChild(widget);
    widget->SetWindowDepth(1);
}
