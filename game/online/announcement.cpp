/*
 * Builds the strip's announcement from the more-games content as child sprites: two backgrounds, a
 * picture and two lines of text. Create makes the sprite and fills it; the owner can then place it
 * with AdjustLayout and switch the background with SetBackgroundVisibility. Both use the child
 * sprites, so they need content that had an entry.
 */
#include "game/online/announcement.h"

#include "engine/text/text_sprite.h"
#include "game/online/promotional_files.h"
#include "game/online/promotional_layout.h"
#include "game/online/promotional_network.h"

using namespace OV51;
using PromotionalLayout::AddPicture;

OV_DYNAMIC_CREATE(TAnnouncement, TSprite)

std::shared_ptr<TAnnouncement> TAnnouncement::Create(int layer) {
    auto announcement = std::make_shared<TAnnouncement>(layer);
    // Not in the constructor: shared_from_this, which the pictures need, works only once a
    // shared_ptr owns the object.
    announcement->CreateAnnoucement();
    return announcement;
}

void TAnnouncement::CreateAnnoucement() {
    const TMoreGamesContent*                content = TPromotionalNetwork::GetInstance()->GetMoreGames();
    const TMoreGamesContent::TAnnouncement* entry = content ? content->GetAnnouncement() : nullptr;
    if (!entry) return;
    mCampaign = entry->campaign;
    mGameName = entry->gamename;
    mLink = entry->link;
    mType = entry->type;

    const auto addText = [this](const str& text, unsigned lineHeight, const TColor& color) {
        const unsigned width = unsigned(2 * PromotionalLayout::GetDeviceSize().x);
        const auto     sprite = TTextSprite::Create(width, 80, 0, kPromoFont, lineHeight, color, 0);
        sprite->SetText(text);
        AddChild(sprite);
        return sprite;
    };
    mBackgroundDown = AddPicture(shared_from_this(), kAnnounceButtonDown);
    mBackgroundUp = AddPicture(shared_from_this(), kAnnounceButtonUp);
    mImage = AddPicture(shared_from_this(), entry->image, 2);
    mHeadline = addText(entry->headline, 40, {1, 1, 1, 1});
    mSubline = addText(entry->subline, 28, {139 / 255.f, 191 / 255.f, 0, 1});
}

void TAnnouncement::AdjustLayout(const TVec2& position, float scale) {
    Place(position, scale);
    // The offsets are parts of the background's size. For one of 500 by 100, the picture goes to x
    // -210, the headline to (-160, -35) and the subline to (-160, 7).
    const TPoint size = PromotionalLayout::GetPictureSize(mBackgroundDown);
    const TVec2  corner(float(size.x), float(size.y));
    mImage->SetPosition({corner.x * -0.42f, 0});
    mHeadline->SetPosition({corner.x * -0.32f, corner.y * -0.35f});
    mSubline->SetPosition({corner.x * -0.32f, corner.y * 0.07f});
}

void TAnnouncement::SetBackgroundVisibility(bool pressed) {
    mBackgroundDown->SetVisible(pressed);
    mBackgroundUp->SetVisible(!pressed);
}
