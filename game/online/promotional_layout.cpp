/*
 * Answers what the promotional windows ask about the device, and creates, measures and places
 * their pictures. It keeps no state: the configuration and the display are asked anew on every
 * call, so a changed answer counts from the next layout on.
 */
#include "game/online/promotional_layout.h"

#include "engine/core/platform.h"
#include "engine/render/sprite.h"
#include "engine/render/texture.h"

using namespace OV51;

bool PromotionalLayout::IsTablet() {
    return TPlatform::IsEnabled("ipad");
}

bool PromotionalLayout::IsPortrait() {
    return TPlatform::IsEnabled("portraitorientation");
}

TPoint PromotionalLayout::GetDeviceSize() {
    const TPlatform::TDisplayMode mode = TPlatform::GetInstance()->GetDisplay();
    return {mode.deviceWidth, mode.deviceHeight};
}

TVec2 PromotionalLayout::Place(double x, double y) {
    // Through int, so that 10.9 becomes 10 and -0.5 becomes 0, and pictures stay on whole pixels.
    return TVec2(float(int(x)), float(int(y)));
}

std::shared_ptr<TSprite> PromotionalLayout::AddPicture(const std::shared_ptr<TSprite>& parent,
                                                       const str& image, int layer) {
    auto sprite = TSprite::Create(layer, TTexture::Get(image));
    // Without a parent the returned pointer is what the caller has to hold on to.
    if (parent) parent->AddChild(sprite);
    return sprite;
}

TPoint PromotionalLayout::GetPictureSize(const std::shared_ptr<TSprite>& sprite) {
    const auto texture = sprite ? sprite->GetTexture() : nullptr;
    return texture ? TPoint{texture->GetWidth(), texture->GetHeight()} : TPoint();
}

void PromotionalLayout::PlaceCorner(const std::shared_ptr<TSprite>& sprite, const TVec2& corner,
                                    float scale) {
    // Set before Place, so that the sprite already has the flag when it is positioned.
    sprite->mSpec.flags |= TDrawSpec::kUseRegistrationPoint;
    sprite->Place(corner, scale);
}

// The browser's gate lets mail through as well, which content has no use for.
void PromotionalLayout::OpenLink(const str& link) {
    // The lower-case copy serves the comparison alone, so "MAILTO:" is caught too and the browser
    // gets the link as it was written.
    if (!str(link).downcase().to_string().starts_with("mailto:")) TPlatform::GetInstance()->OpenBrowser(link);
}
