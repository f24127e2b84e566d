/*
 * Hands the base effect a pointer sprite, its place and the curve file that drives it.
 */
#include "game/restaurant/dropped_mark.h"

#include "game/data/resource_manager.h"

using namespace OV51;

cDroppedMark::cDroppedMark(const TVec2& place)
    : TPooledCurveEffect(
          TSprite::Create(1090, TResourceManager::GetInstance()->GetTexture("restaurants/pointer")), {place},
          "config/curves/fx_dropped_mark.xml") {}
