#pragma once

#include "engine/core/str.h"
#include "engine/core/vector.h"
#include "engine/windows/window.h"

#include <memory>
#include <optional>

class TBezierFunctionUnion;

namespace OV51 {
class TSprite;
}

// A picture or a speech balloon of a comic, "ComicPart" in scripts. It is as large as the screen and draws itself
// around one point of it, off_x and off_y, about which it also turns and grows. Keys, all of which may be left out:
//   image, scale, angle, flags   a picture, whose middle lies image_x and image_y beside the point, or an animation
//   label, font, text_w, text_h  a text in the middle of a box of that size, text_x and text_y beside the point
//   at, enter, sound             after so many seconds it appears, moved by a file's curves x, y, scale, angle, alpha
//   life, shift                  such curves go on moving it, round and round, from so many seconds of them
class TComicPart : public OV51::TWindow {
    OV_CLASS(TComicPart, OV51::TWindow)
public:
    TComicPart();
    ~TComicPart() override;

    void Init(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    void Draw() override;

private:
    void AddPicture(const OV51::TWindowStyle& style);
    void AddText(const OV51::TWindowStyle& style);
    void Place();

    std::shared_ptr<OV51::TSprite>        mSprite; // the point; picture and text hang on it
    OV51::TVec2                           mPosition;
    float                                 mScale = 1, mAngle = 0; // in degrees
    std::unique_ptr<TBezierFunctionUnion> mEnter, mLife;
    OV51::str                             mSound;
    float                                 mDelay = 0; // seconds until it appears
    std::optional<uint32_t>               mLastTime;
};
