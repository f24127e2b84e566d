/*
 * Builds a strip of pictures scaled to the screen, with an announcement on it that has its own
 * link. CreateWidget makes the sprites and the announcement, and AdjustLayout then scales and
 * places them. The other methods use the announcement without a null check, so CreateWidget has to
 * run first. The pictures hang under mRootSprite and share its scale, whereas the announcement is
 * placed, drawn and hit-tested on its own.
 */
#include "game/online/more_games_widget.h"

#include "engine/script/game_state.h"
#include "game/data/stamps.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_layout.h"

#include <algorithm>

using namespace OV51;
using namespace PromotionalLayout;

OV_DYNAMIC_CREATE(TMoreGamesWidget, TWindow)

void TMoreGamesWidget::PostChildrenInit(TWindowStyle& style) {
    // Cleared before the base class starts, so that its setup already finds the flag off.
    TPromotionalNetwork::GetInstance()->mWidgetAllowed = false;
    TMoreGamesStrip::PostChildrenInit(style);
}

void TMoreGamesWidget::CreateWidget() {
    const auto add = [this](const char* image) { return PromotionalLayout::AddPicture(mRootSprite, image); };
    TGameState::GetInstance()->SetBlock(mIsModal ? "View_More_Games" : "View_Annoucement_Slot",
                                        UIUtilities::GetCurrentTimeStamp());
    mAnnouncement = TAnnouncement::Create(0);
    // Choose takes its values in the order tablet portrait, tablet landscape, phone portrait,
    // phone landscape.
    mBackgroundSprite = add(Choose(kXsellBgTabletPortrait, kXsellBgTabletLandscape, kXsellBgPhonePortrait,
                                   kXsellBgPhoneLandscape));
    mArrowSprite = add(mIsModal ? kSliderArrowOpen : kSliderArrowClosed);
    mLogoSprite = add(Choose(kLogoTablet, kLogoTablet, kLogoPhonePortrait, kLogoPhoneLandscape));
    const auto title = TTextSprite::Create(unsigned(GetDeviceSize().x), 80, 0, kPromoFont,
                                           IsTablet() ? 22 : 36, {1, 1, 1, 1}, 0);
    title->SetText(kMoreGamesTitle);
    mRootSprite->AddChild(title);
    mTitleText = title;
}

void TMoreGamesWidget::AdjustLayout() {
    const TPoint device = GetDeviceSize(), size = GetPictureSize(mBackgroundSprite);
    const double width = size.x, height = size.y;
    // The smaller ratio keeps the whole picture on the screen: 640 by 120 on 1280 by 960 gives
    // min(2, 8) = 2, a strip of 1280 by 240. Without a size there would be a division by zero, so
    // mScale then keeps its value.
    if (size.x > 0 && size.y > 0)
        mScale = std::min(float(device.x) / float(size.x), float(device.y) / float(size.y));
    const int scaledWidth = int(float(size.x) * mScale), scaledHeight = int(float(size.y) * mScale);

    // A tablet's picture has a margin on both sides.
    const double margin = IsPortrait() ? 25 : 153, inner = width - 2 * margin;
    const auto   place = [&](const TVec2& tablet, const TVec2& phonePortrait, const TVec2& phoneLandscape) {
        return Choose(tablet, tablet, phonePortrait, phoneLandscape);
    };
    using PromotionalLayout::Place;
    // The root carries the scale, so title, arrow and logo are placed in unscaled picture pixels.
    // On a portrait tablet with a picture 768 wide, inner is 718 and the arrow stands at 718 *
    // 0.17 + 25, about 147.
    mRootSprite->Place({0, 0}, mScale);
    PlaceCorner(mBackgroundSprite, {0, 0});
    mTitleText->SetPosition(place(Place(margin, height * 0.3), Place(width * 0.05, height * 0.7),
                                  Place(width * 0.02, height * 0.55)));
    PlaceCorner(mArrowSprite,
                place(Place(inner * 0.17 + margin, height * 0.37), Place(width * 0.37, height * 0.77),
                      Place(width * 0.22, height * 0.67)),
                IsTablet() ? 0.5f : 1);
    PlaceCorner(mLogoSprite, place(Place(inner * 0.82 + margin, height * 0.26),
                                   Place(width * 0.7, height * 0.69), Place(width * 0.03, height * 0.1)));
    mAnnouncement->AdjustLayout(place(Place(inner * 0.5 + margin, height * 0.5),
                                      Place(scaledWidth * 0.5, scaledHeight * 0.35),
                                      Place(scaledWidth * 0.67, scaledHeight * 0.5)),
                                IsTablet() ? mScale - 0.5f : mScale);
    TMoreGamesStrip::Place(scaledWidth, scaledHeight);
}

// The taller of the two counts, as an announcement may be higher than the strip under it.
int TMoreGamesWidget::GetPicturesHeight() const {
    return std::max(TMoreGamesStrip::GetPicturesHeight(), mAnnouncement->GetRect({}).Height());
}

void TMoreGamesWidget::DrawPictures() {
    TMoreGamesStrip::DrawPictures();
    mAnnouncement->Draw({});
}

// A null point means that nothing is pressed and hides the announcement's background again.
void TMoreGamesWidget::ShowPressed(const TPoint* point) {
    mAnnouncement->SetBackgroundVisibility(point && mAnnouncement->HitTest(*point, {}));
}

bool TMoreGamesWidget::OnTap(const TPoint& point) {
    // The announcement is asked first because it lies over the strip, which would otherwise take
    // the tap.
    if (mAnnouncement->HitTest(point, {})) {
        TGameState::GetInstance()->SetBlock("Click_Annoucement_Slot", UIUtilities::GetCurrentTimeStamp(),
                                            mAnnouncement->mGameName, mAnnouncement->mType,
                                            mAnnouncement->mCampaign);
        OpenLink(mAnnouncement->mLink);
        return true;
    }
    if (!mRootSprite->HitTest(point, {})) return false;
    // Counted only outside the dialog, where the tap is not made on an already open list.
    if (!mIsModal)
        TGameState::GetInstance()->SetBlock("Click_More_Games", UIUtilities::GetCurrentTimeStamp());
    return TMoreGamesStrip::OnTap(point);
}
