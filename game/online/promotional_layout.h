#pragma once

#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/core/vector.h"

#include <memory>

namespace OV51 {
class TSprite;
}

// What the more-games windows lay themselves out by: the device and the way it is held, as the configuration has them.
// Content brings a picture for each of the four, and places are fractions of its size.
namespace PromotionalLayout {

bool         IsTablet();
bool         IsPortrait();
OV51::TPoint GetDeviceSize();

template <class T>
T Choose(T tabletPortrait, T tabletLandscape, T phonePortrait, T phoneLandscape) {
    if (IsTablet()) return IsPortrait() ? tabletPortrait : tabletLandscape;
    return IsPortrait() ? phonePortrait : phoneLandscape;
}

// In whole pixels, cut towards zero
OV51::TVec2 Place(double x, double y);

// A sprite below the parent, if there is one; without the picture it draws nothing and cannot be hit.
std::shared_ptr<OV51::TSprite> AddPicture(const std::shared_ptr<OV51::TSprite>& parent,
                                          const OV51::str& image, int layer = 0);
OV51::TPoint GetPictureSize(const std::shared_ptr<OV51::TSprite>& sprite); // 0, 0 without one
void PlaceCorner(const std::shared_ptr<OV51::TSprite>& sprite, const OV51::TVec2& corner, float scale = 1);

void OpenLink(const OV51::str& link); // in the browser, if it leads to the web

} // namespace PromotionalLayout
