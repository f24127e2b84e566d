/*
 * Shows one button for more games and, in the dialog, a header and a cross that turns on the
 * button. CreateWidget decides which sprites exist, AdjustLayout scales and places them, and
 * AnimateMoreGamesFreemiumButton then turns the cross from the position it was given there.
 */
#include "game/online/more_games_widget_freemium.h"

#include "engine/render/texture.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_layout.h"

#include <algorithm>

using namespace OV51;
using namespace PromotionalLayout;

OV_DYNAMIC_CREATE(TMoreGamesWidgetFreemium, TWindow)

void TMoreGamesWidgetFreemium::CreateWidget() {
    mButtonSprite = AddPicture(mIsModal ? "freemium/xsellbg_close" : "freemium/xsellbg_open");
    if (!mIsModal) return;
    str       header = IsPortrait() ? "freemium/headerbg_iphone_vt" : "freemium/headerbg_iphone_hz";
    const str tabletHeader = IsPortrait() ? "freemium/headerbg_ipad_vt" : "freemium/headerbg_ipad_hz";
    // The tablet header is optional: if its texture can't be had, the phone header is used and
    // AdjustLayout scales for a phone.
    mHasTabletHeader = IsTablet() && TTexture::Get(kPromoCommonFolder + tabletHeader);
    mAnimBackground = AddPicture("freemium/xsellbg_anim_bg");
    mAnimCross = AddPicture("freemium/xsellbg_anim_cross");
    mHeaderSprite = AddPicture(mHasTabletHeader ? tabletHeader : header);
    CreateHeader();
}

void TMoreGamesWidgetFreemium::AdjustLayout() {
    const TPoint device = GetDeviceSize(), button = GetPictureSize(mButtonSprite);
    const TPoint phone = IsPortrait() ? TPoint{640, 960} : TPoint{960, 640};
    // Fits a phone screen into the device: a portrait device of 768 by 1024 gives min(1.2, 1.067)
    // = 1.067. With a tablet header mScale is left as it was.
    if (!mHasTabletHeader)
        mScale = std::min(float(device.x) / float(phone.x), float(device.y) / float(phone.y));
    PlaceCorner(mButtonSprite, {0, 0}, mScale);
    if (mIsModal) {
        PlaceCorner(mAnimBackground, {0, 0}, mScale);
        const TPoint behind = GetPictureSize(mAnimBackground), cross = GetPictureSize(mAnimCross);
        const TVec2  corner =
            PromotionalLayout::Place(float(behind.x) * mScale * 0.1, float(behind.y) * mScale * 0.2);
        // The cross is placed by its centre, so that it turns on the spot; half its scaled size is
        // added to the corner. A cross of 40 by 40 at scale 2 is moved by 40 each way.
        mAnimCross->Place(corner + TVec2(float(cross.x), float(cross.y)) * (mScale / 2), mScale);
    }
    const int height = int(float(button.y) * mScale);
    PlaceHeader(height, mHasTabletHeader ? 0.8 : 0.85);
    TMoreGamesStrip::Place(int(float(button.x) * mScale), height);
}

void TMoreGamesWidgetFreemium::AnimateMoreGamesFreemiumButton(float step, bool opening, bool finished) {
    constexpr float kEighthOfATurn = 0.7853982f;
    // CreateWidget makes both sprites or neither, so one null check covers the two.
    if (!mAnimCross || !mAnimCross->GetTexture() || !mAnimBackground->GetTexture()) return;
    mAnimCross->SetVisible(!finished);
    mAnimBackground->SetVisible(!finished);
    // A step of 1 is an eighth of a turn, and closing turns back. The angle adds up over the
    // calls: four opening steps of 0.5 make a quarter turn.
    mAngle += (opening ? step : -step) * kEighthOfATurn;
    mAnimCross->Place(mAnimCross->GetPosition(), mScale, mAngle);
}
