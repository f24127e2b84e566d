/*
 * Builds one row of the list, lays it out and answers the finger. CreateChildren has to succeed
 * first, because the background picture gives the scale and the size from which AdjustLayout
 * places everything. Each button is a pair of pictures in the same spot, and pressing only swaps
 * which of the two is visible. The points handed in are tested against the row's own mSpec, so
 * AdjustLayout must have run before any touch.
 */
#include "game/online/more_games_row.h"

#include "engine/render/texture.h"
#include "engine/script/game_state.h"
#include "engine/text/text_sprite.h"
#include "game/data/stamps.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_layout.h"

using namespace OV51;
using namespace PromotionalLayout;

OV_DYNAMIC_CREATE(TMoreGamesRow, TSprite)

std::shared_ptr<TMoreGamesRow> TMoreGamesRow::Create(int layer) {
    return std::make_shared<TMoreGamesRow>(layer);
}

// Needs a row held by a shared_ptr, as Create makes it, because shared_from_this is used. After
// false the row must not be laid out or measured; the list drops it.
bool TMoreGamesRow::CreateChildren(unsigned rowNumber, const TMoreGamesContent::TRow& row,
                                   const str& campaign) {
    mRowNumber = rowNumber;
    mGameName = row.gamename;
    mCampaign = campaign;
    SetTexture(TTexture::Get(Choose(kInnerRowBgTabletPortrait, kInnerRowBgTabletLandscape,
                                    kInnerRowBgPhonePortrait, kInnerRowBgPhoneLandscape)));
    // The width is a divisor below, so a row without a usable picture ends here.
    const int width = GetPictureSize(shared_from_this()).x;
    if (width <= 0) return false;
    // A picture 1280 wide on a device 640 wide gives 0.5.
    mScale = float(GetDeviceSize().x) / float(width);

    const auto addText = [&](const str& text, unsigned height, unsigned lineHeight) {
        // The widths are in the picture's own pixels, before mScale: on an upright phone a picture
        // 1000 wide leaves 780 for the text.
        const auto sprite = TTextSprite::Create(unsigned(Choose(0.7, 0.4, 0.78, 0.4) * width), height, 0,
                                                kPromoFont, lineHeight, {1, 1, 1, 1}, 0);
        sprite->SetText(text);
        AddChild(sprite);
        return sprite;
    };
    // This has to come before the other buttons, as AdjustLayout gives the icon's place to
    // whatever is first in mButtons.
    ProcessButtonData(row.icon);
    mHeadline = addText(row.headline, 80, IsTablet() ? 20 : 40);
    mSubline = addText(row.subline, 120, IsTablet() ? 14 : 28);
    for (const TMoreGamesContent::TButton& button : row.buttons) ProcessButtonData(button);
    return true;
}

void TMoreGamesRow::ProcessButtonData(const TMoreGamesContent::TButton& button) {
    const auto up = AddPicture(shared_from_this(), button.up);
    mButtons.push_back({button.link, button.type, up, AddPicture(shared_from_this(), button.down)});
}

// Reads the texture directly, so it may be called only after CreateChildren has returned true.
float TMoreGamesRow::GetScaledRowHeight() const {
    return float(GetTexture()->GetHeight()) * mScale;
}

void TMoreGamesRow::AdjustLayout(const TPoint& centre) {
    // The fractions count from the middle of the row, so a negative x lies to the left of it.
    struct TPlaces { // fractions of the row; the icon, then the other buttons from left to right
        double headlineX, headlineY, sublineY, iconX, iconY, firstX, stepX, buttonsY;
    };
    static constexpr TPlaces kTablet = {-0.38, -0.4, -0.15, -0.45, 0, 0.32, 0.125, -0.1};
    static constexpr TPlaces kPhonePortrait = {-0.29, -0.45, -0.25, -0.4, -0.2, -0.1, 0.3, 0.2};
    static constexpr TPlaces kPhoneLandscape = {-0.32, -0.4, -0.15, -0.4, 0, 0.21, 0.19, -0.1};

    const TPlaces& places = Choose(kTablet, kTablet, kPhonePortrait, kPhoneLandscape);
    const TPoint   size = GetPictureSize(shared_from_this());
    const double   width = size.x - Choose(50, 306, 0, 0), height = size.y; // a tablet's row has margins
    const float    scale = IsTablet() ? 0.5f : 1;

    TSprite::Place(TVec2(float(centre.x), float(centre.y)), mScale);
    mHeadline->SetPosition(PromotionalLayout::Place(places.headlineX * width, places.headlineY * height));
    mSubline->SetPosition(PromotionalLayout::Place(places.headlineX * width, places.sublineY * height));
    for (size_t i = 0; i < mButtons.size(); ++i) {
        TVec2 place = PromotionalLayout::Place(places.iconX * width, places.iconY * height);
        if (i > 0) {
            place = PromotionalLayout::Place(places.firstX * width, places.buttonsY * height);
            // On an upright phone the first button after the icon sits at -0.1 of the width and
            // the second at -0.1 + 0.3 = 0.2.
            place.x += float(places.stepX * width * double(i - 1));
        }
        mButtons[i].mUp->Place(place, scale);
        mButtons[i].mDown->Place(place, scale);
    }
    // Also sets the first state; without it both pictures of each button would show at once.
    OnMouseLeave();
}

void TMoreGamesRow::OnMouseDown(const TPoint& point) {
    // Letting go of everything first keeps at most one button pressed, and makes the up pictures
    // visible again before they are tested.
    OnMouseLeave();
    for (const TButtonData& button : mButtons) {
        if (!button.mUp->HitTest(point, mSpec)) continue;
        button.mUp->SetVisible(false);
        button.mDown->SetVisible(true);
        return;
    }
}

void TMoreGamesRow::OnMouseUp(const TPoint& point) {
    OnMouseLeave();
    for (const TButtonData& button : mButtons) {
        if (!button.mUp->HitTest(point, mSpec)) continue;
        // Rows are counted from 1 here, so mRowNumber 0 is passed as 1.
        TGameState::GetInstance()->SetBlock("Click_Game", UIUtilities::GetCurrentTimeStamp(),
                                            int(mRowNumber) + 1, mGameName, button.mType, mCampaign);
        OpenLink(button.mLink);
    }
}

void TMoreGamesRow::OnMouseLeave() {
    for (const TButtonData& button : mButtons) {
        button.mUp->SetVisible(true);
        button.mDown->SetVisible(false);
    }
}
