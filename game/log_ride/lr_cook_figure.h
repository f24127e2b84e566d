#pragma once

#include "engine/render/animated_texture.h"
#include "game/data/enums.h"
#include "game/scene/pictures.h"

#include <array>
#include <map>

class TiXmlElement;

namespace OV51 {
class TAnimatedSprite;
}

// A helper cook as one sees her: she stands, works, brings a dish and walks back, with what she makes in front of her and
// what she carries in her hands. Her places are the screen's.
//
//   texture_granny_stand, _work, _bring, _return     granny_scale     move_speed
//   cooked_cutlet="..." cooked_layer, cooked_offset   moved_cutlet="..." moved_layer, moved_offset
class TLRCookFigure {
public:
    enum ELook { kStand, kWork, kBring, kReturn };

    TLRCookFigure();
    void Init(const TiXmlElement* root);

    void Show(ELook look, const char* animation); // with nothing around her
    void ShowCooked(eProduct product, const char* animation);
    void ShowCarried(eProduct product);

    void  Stand(const OV51::TVec2& place);
    void  WalkTo(const OV51::TVec2& place) { mGoal = place; }
    bool  Walk(float dt);                                                   // a step; true: she is there
    float GetWayLeft() const { return (mGoal - mPlace).Length() / mSpeed; } // in seconds
    void  SetLayer(int layer) { mPictures.SetLayer(layer); }

private:
    TPictures                                                   mPictures;
    const std::shared_ptr<OV51::TAnimatedSprite>                mCook, mCooked, mCarried;
    std::array<std::shared_ptr<OV51::TAnimatedTexture>, 4>      mLooks;
    std::map<eProduct, std::shared_ptr<OV51::TAnimatedTexture>> mCookedPictures;
    std::map<eProduct, std::shared_ptr<OV51::TTexture>>         mCarriedPictures;
    float                                                       mSpeed = 0; // pixels in a second
    OV51::TVec2                                                 mPlace, mGoal;
};
