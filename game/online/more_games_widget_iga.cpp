/*
 * Shows a strip with a label and an arrow from one set of pictures, picked by device and
 * orientation. CheckifAssetIsAvailable and CreateWidget both get their names from GetPictures, so
 * what is checked is what is used. AdjustLayout scales everything by the upper background, and
 * ShowPressed swaps the two backgrounds.
 */
#include "game/online/more_games_widget_iga.h"

#include "engine/render/texture.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_layout.h"

#include <algorithm>

using namespace OV51;
using namespace PromotionalLayout;

OV_DYNAMIC_CREATE(TMoreGamesWidgetIGA, TWindow)

namespace {

// The sets below are filled by position, so a change in the order of these fields must be made in
// all four of them. The names are without the folder.
struct TPictures {
    const char *label, *arrowDown, *arrowUp, *backgroundUp, *backgroundDown, *header;
};

// The set is chosen anew for each call and follows the current orientation. Label and arrows are
// the same for both orientations of a device; the backgrounds and the header differ.
TPictures GetPictures() {
    static constexpr TPictures kTabletPortrait = {
        "freemium/igamoregames_ipad_textlabel",  "freemium/igamoregames_ipad_arrowdown",
        "freemium/igamoregames_ipad_arrowup",    "freemium/igamoregames_bg_ipad_vt_up",
        "freemium/igamoregames_bg_ipad_vt_down", "freemium/headerbg_ipad_vt"};
    static constexpr TPictures kTabletLandscape = {
        "freemium/igamoregames_ipad_textlabel", "freemium/igamoregames_ipad_arrowdown",
        "freemium/igamoregames_ipad_arrowup",   "freemium/igamoregames_bg_ipad_up",
        "freemium/igamoregames_bg_ipad_down",   "freemium/headerbg_ipad_hz"};
    static constexpr TPictures kPhonePortrait = {
        "freemium/igamoregames_textlabel",  "freemium/igamoregames_arrowdown",
        "freemium/igamoregames_arrowup",    "freemium/igamoregames_bg_vt_up",
        "freemium/igamoregames_bg_vt_down", "freemium/headerbg_iphone_vt"};
    static constexpr TPictures kPhoneLandscape = {
        "freemium/igamoregames_textlabel", "freemium/igamoregames_arrowdown", "freemium/igamoregames_arrowup",
        "freemium/igamoregames_bg_up",     "freemium/igamoregames_bg_down",   "freemium/headerbg_iphone_hz"};
    return Choose(kTabletPortrait, kTabletLandscape, kPhonePortrait, kPhoneLandscape);
}

} // namespace

bool TMoreGamesWidgetIGA::CheckifAssetIsAvailable() const {
    const TPictures p = GetPictures();
    const auto      exists = [](const char* name) {
        return TTexture::Get(str(kPromoCommonFolder) + name) != nullptr;
    };
    // All six are required, even the header, which CreateWidget uses only in the dialog.
    return exists(p.label) && exists(p.arrowDown) && exists(p.arrowUp) && exists(p.backgroundUp) &&
           exists(p.backgroundDown) && exists(p.header);
}

void TMoreGamesWidgetIGA::CreateWidget() {
    const TPictures pictures = GetPictures();
    mBackgroundDown = AddPicture(pictures.backgroundDown);
    mBackgroundUp = AddPicture(pictures.backgroundUp);
    mLabelSprite = AddPicture(pictures.label);
    // The arrow points up in the dialog and down outside it.
    mArrowSprite = AddPicture(mIsModal ? pictures.arrowUp : pictures.arrowDown);
    if (!mIsModal) return;
    mHeaderSprite = AddPicture(pictures.header);
    CreateHeader();
}

void TMoreGamesWidgetIGA::AdjustLayout() {
    const TPoint device = GetDeviceSize(), size = GetPictureSize(mBackgroundUp);
    // The background must have a size, as it is divided by here. At 1024 by 100 on a screen of
    // 2048 by 1536 the scale is min(2, 15.36) = 2 and the strip is 2048 by 200.
    mScale = std::min(float(device.x) / float(size.x), float(device.y) / float(size.y));
    const int width = int(float(size.x) * mScale), height = int(float(size.y) * mScale);
    for (const TSpritePtr& sprite : {mBackgroundDown, mBackgroundUp, mLabelSprite})
        PlaceCorner(sprite, {0, 0}, mScale);
    PlaceCorner(mArrowSprite, {float(width) * (IsTablet() ? 0.27f : 0.175f), 0}, mScale);
    PlaceHeader(height, IsTablet() ? 0.8 : 0.85);
    TMoreGamesStrip::Place(width, height);
}

void TMoreGamesWidgetIGA::ShowPressed(const TPoint* point) {
    // An earlier press may have hidden this background, so it is shown again before the hit test.
    // Afterwards just one of the two is visible; a null point counts as not pressed.
    mBackgroundUp->SetVisible(true);
    const bool pressed = point && mBackgroundUp->HitTest(*point, {});
    mBackgroundUp->SetVisible(!pressed);
    mBackgroundDown->SetVisible(pressed);
}
