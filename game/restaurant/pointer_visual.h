#pragma once

#include "game/scene/pictures.h"

class TiXmlElement;
class TSpriteText;

// The check marks over an object that the heroine is going to visit: one for each visit, and beside them the number of the
// first in her queue. Every object of a restaurant holds one.
//
//   <checkmarks count="2">
//     <mark_1 layer="5" offset="10 -40"/>
//     <mark_2 layer="5" offset="0 -40"/>                shown first; the number stands beside it
//   </checkmarks>
class cPointerVisual {
public:
    void Init(const TiXmlElement* checkmarks); // null: it never shows anything

    void SetQueueNumber(int number); // one more mark; the number of the first one stays
    void Reset();                    // none
    void Drop() const;               // those that show fall down; Reset() still takes them away

    void SetLayer(int layer) { mPictures.SetLayer(layer); }
    void SetPosition(const OV51::TVec2& position) { mPictures.SetPosition(position); }

private:
    TPictures                                   mPictures;
    std::vector<std::shared_ptr<OV51::TSprite>> mMarks;
    std::shared_ptr<TSpriteText>                mNumber;
    size_t                                      mShown = 0;
};
