#pragma once

#include "engine/core/vector.h"
#include "game/scene/in_scene.h"
#include "game/scene/sprite_text.h"

namespace OV51 {
class TWindowStyle;
}

// The counter of the servings that a minigame has brought so far. It waits out of sight for the first one; later numbers
// fade into each other. Of the status panel's style:
//
//   subs_start_x, subs_start_y, subs_end_x, subs_end_y     where it waits and where it stands
//   subs_back_texture, subs_back_layer
//   subs_text_font, subs_text_size, subs_text_color, subs_text_layer, subs_text_offset_x, subs_text_offset_y
//   subs_sound_collected
class TZVMgScore {
public:
    explicit TZVMgScore(const OV51::TWindowStyle& style);

    void SetScore(int score);
    int  GetShown() const { return mShown; } // 0: the first serving is not there yet
    void Update();
    void Reset();

private:
    bool MoveToEnd(float dt); // true: it is there
    void Place();
    void Write(int score);

    const OV51::TVec2     mStart, mEnd, mTextOffset;
    const OV51::str       mFont, mSound;
    const float           mTextSize;
    const OV51::TColor    mTextColor;
    TInScene<>            mBack;
    TInScene<TSpriteText> mText;
    OV51::TVec2           mPosition;
    int                   mScore = 0, mShown = 0;
    float                 mAlpha = 1;
};
