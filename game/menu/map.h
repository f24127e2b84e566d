#pragma once

#include "engine/core/rect.h"
#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

#include <array>

namespace OV51 {
class TSprite;
class TText;
} // namespace OV51
class TAnimImage;

// The map of the park, "Map" in scripts: its picture, the worlds that are open, and the level buttons of the chosen
// restaurant with a fire on the current one. Its script defines how all that looks and which restaurant is shown.
//
//   keys         bx1, by1 to bx10, by10: where the level buttons of each restaurant lie; fire_off_x, fire_off_y: the
//                fire from there
//   children     AnimBitmaps "fire" and "smoke"; Texts "cafe_name_st" and, of the current level, "level_name", "bestscore"
//                and "customerslost", each with a "..._shadow"
//   it calls     SelectCafe(cafe)                 to show one at first; calls ChooseRestaurant(cafe)
//                CreateMapRadioButtonText(level)  what a level's button holds
//                ShowNewWorld(world)              it has just opened; may be missing
//   it reads     MapLockedButtonGraphics1 to 3, MapGoalButtonGraphics1 to 3, MapExpertButtonGraphics1 to 3
//   it offers    ChooseRestaurant(cafe), SetDifficulty(mode): starts the current level in that mode,
//                GetLevelResult(level): 0 not won, 1 won, 2 won with three stars
class TMap : public OV51::TWindow {
    OV_CLASS(TMap, OV51::TWindow)
public:
    TMap();
    ~TMap() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    void Draw() override;

private:
    static constexpr int kCafes = 3; // that have levels

    void SetDifficulty(int mode);
    void ChooseRestaurant(int cafe);

    void AddButtons();
    void AddButton(int level, const OV51::TPoint& place, const char* graphics);
    void AddLockedButton(int level, const OV51::TPoint& place);
    void ShowLevels(); // of the chosen restaurant
    void OpenWorlds();
    void UpdateTexts();
    void UpdateFire();
    void SetText(const char* name, const OV51::str& text); // and its shadow's

    std::array<OV51::TPoint, 10>   mButtonPos;
    OV51::TPoint                   mFireOffset;
    TAnimImage*                    mFire = nullptr;
    std::shared_ptr<OV51::TSprite> mBackground;
    int                            mShownCafe = 1;
    bool                           mNewRadioGroup = true; // the next level button begins one
    OV51::TLuaBindings             mLua;
};
