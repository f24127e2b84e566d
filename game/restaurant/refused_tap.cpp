/*
 * Puts a curve-driven picture where the finger is and plays a sound; constructing the object is
 * all that a caller has to do.
 */
#include "game/restaurant/refused_tap.h"

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"

using namespace OV51;

cRefusedTap::cRefusedTap(const TPoint& finger)
    : TPooledCurveEffect(
          TSprite::Create(1100, TResourceManager::GetInstance()->GetTexture("restaurants/common/refused")),
          {{float(finger.x), float(finger.y)}}, "config/curves/fx_refused.xml") {
    TAudioManager::Play("audio/sfx/game/refused");
}
