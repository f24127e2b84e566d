/*
 * Ties type names to the class ids of the game's window classes, so that a window can be asked for
 * by name. A single call walks a constant table and hands each pair to the window manager, adds
 * one sprite type to the manager's script, and then lets the submit window and the promotional
 * windows do registrations of their own. Nothing is kept here, as the results live in the window
 * manager and its script.
 */
#include "game/window_types.h"

#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/log_ride/lr_tutorial_panel.h"
#include "game/log_ride/lr_windows.h"
#include "game/menu/anim_image.h"
#include "game/menu/blink_image.h"
#include "game/menu/board.h"
#include "game/menu/choose_player.h"
#include "game/menu/comic_part.h"
#include "game/menu/credits.h"
#include "game/menu/custom_text_edit.h"
#include "game/menu/help4.h"
#include "game/menu/hiscore.h"
#include "game/menu/main_menu.h"
#include "game/menu/map.h"
#include "game/menu/medal.h"
#include "game/menu/options.h"
#include "game/menu/server_submit.h"
#include "game/menu/trophy_object.h"
#include "game/minigames/fp_windows.h"
#include "game/minigames/hog_panel_status.h"
#include "game/minigames/hog_windows.h"
#include "game/minigames/mg_tutorial_panel.h"
#include "game/minigames/stacker_panel_status.h"
#include "game/minigames/stacker_windows.h"
#include "game/minigames/ua_panel_status.h"
#include "game/minigames/ua_windows.h"
#include "game/online/promotional_windows.h"
#include "game/pirate_ship/ps_panel_tutorial.h"
#include "game/pirate_ship/ps_windows.h"
#include "game/scene/fx_sprite.h"
#include "game/shop/panel_buy.h"
#include "game/shop/panel_tutorial.h"
#include "game/shop/shop_loop.h"

using namespace OV51;

// The window manager and the script it returns are used without a null check, so both must exist
// before this is called.
void RegisterWindowTypes() {
    // The table holds the addresses of the ClassId functions, not their results, so it can be
    // built at compile time and no id is asked for before the call. The names need not resemble
    // the classes: "AnimBitmap" stands for TAnimImage and "MedalsWindow" for TMedal. A class can
    // therefore be renamed freely, while a changed string breaks whatever still uses the old one.
    static constexpr struct {
        const char* typeName;
        TClassId (*classId)();
    } kWindowTypes[] = {
        {"AnimBitmap", &TAnimImage::ClassId},
        {"BlinkBitmap", &TBlinkImage::ClassId},
        {"Map", &TMap::ClassId},
        {"LR_GameLoop", &TLRGameLoop::ClassId},
        {"LR_PanelStatus", &TLRPanelStatus::ClassId},
        {"LR_PanelTutorial", &TLRTutorialPanel::ClassId},
        {"LR_PanelStart", &TLRPanelStart::ClassId},
        {"LR_PanelWin", &TLRPanelWin::ClassId},
        {"LR_PanelWinFP", &TLRPanelWinFP::ClassId},
        {"LR_PanelFail", &TLRPanelFail::ClassId},
        {"PS_GameLoop", &TPSGameLoop::ClassId},
        {"PS_PanelStatus", &TPSPanelStatus::ClassId},
        {"PS_PanelTutorial", &TPSPanelTutorial::ClassId},
        {"PS_PanelStart", &TPSPanelStart::ClassId},
        {"PS_PanelWin", &TPSPanelWin::ClassId},
        {"PS_PanelFail", &TPSPanelFail::ClassId},
        {"MgPanelTutorial", &TZVMgTutorialPanel::ClassId},
        {"FpMinigame", &TZVFpLoop::ClassId},
        {"FpPanelStatus", &TZVFpPanelStatus::ClassId},
        {"FpPanelStart", &TZVFpPanelStart::ClassId},
        {"FpPanelContinue", &TZVFpPanelContinue::ClassId},
        {"FpPanelFail", &TZVFpPanelFail::ClassId},
        {"HOGMinigame", &TZVHogLoop::ClassId},
        {"HogPanelStatus", &TZVHogPanelStatus::ClassId},
        {"HogPanelStart", &TZVHogPanelStart::ClassId},
        {"HogPanelContinue", &TZVHogPanelContinue::ClassId},
        {"HogPanelFail", &TZVHogPanelFail::ClassId},
        {"StackerMinigame", &TZVStackerLoop::ClassId},
        {"StackerPanelStatus", &TZVStackerPanelStatus::ClassId},
        {"StackerPanelStart", &TZVStackerPanelStart::ClassId},
        {"StackerPanelContinue", &TZVStackerPanelContinue::ClassId},
        {"StackerPanelFail", &TZVStackerPanelFail::ClassId},
        {"UaMinigame", &TZVUaLoop::ClassId},
        {"UaPanelStatus", &TZVUaPanelStatus::ClassId},
        {"UaPanelStart", &TZVUaPanelStart::ClassId},
        {"UaPanelContinue", &TZVUaPanelContinue::ClassId},
        {"UaPanelFail", &TZVUaPanelFail::ClassId},
        {"SHShopLoop", &TSHShopLoop::ClassId},
        {"SHPanelBuy", &TSHPanelBuy::ClassId},
        {"SHPanelTutorial", &TSHPanelTutorial::ClassId},
        {"BoardWindow", &TBoard::ClassId},
        {"ChoosePlayerWindow", &TChoosePlayer::ClassId},
        {"ComicPart", &TComicPart::ClassId},
        {"CreditsWindow", &TCredits::ClassId},
        {"HiscoreWindow", &THiscore::ClassId},
        {"MainMenu", &TMainMenu::ClassId},
        {"MedalsWindow", &TMedal::ClassId},
        {"OptionsWindow", &TOptions::ClassId},
        {"SubmitWindow", &TServerSubmit::ClassId},
        {"TextEdit", &TCustomTextEdit::ClassId},
        {"TrophyObject", &TTrophyObject::ClassId},
        {"ZVPanelHelp4", &THelp4::ClassId},
    };
    // Here each ClassId is called, so the first round passes "AnimBitmap" together with the id of
    // TAnimImage.
    for (const auto& [typeName, classId] : kWindowTypes)
        TWindowManager::GetInstance()->AddWindowType(typeName, classId());
    // A sprite type goes to the script and not into the table, because the table feeds
    // AddWindowType alone.
    TWindowManager::GetInstance()->GetScript()->AddSpriteType("FxSprite", TFxSprite::ClassId());
    // The table has already named this class "SubmitWindow"; this call comes in addition to that
    // line and does not replace it.
    TServerSubmit::Register();
    // These windows have a registration function of their own, so look there and not in the table.
    RegisterPromotionalWindows();
}
