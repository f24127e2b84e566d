#pragma once

#include "engine/windows/window.h"
#include "game/data/bezier_function_union.h"

#include <memory>

class TiXmlElement;

namespace OV51 {
class TSprite;
}

// One medal of the current player, "TrophyObject" in scripts: an empty place until it is earned. The first time that the
// player sees it, it fades in. Keys: config, the trophies' file, and section, this one's element in it:
//
//   <trophy_holder>
//       <first_evening index="0" position="112 160" tex_awarded="..." tex_disabled="..."/>
//
// position is its middle in the window around it. One that the file does not describe shows nothing.
class TTrophyObject : public OV51::TWindow {
    OV_CLASS(TTrophyObject, OV51::TWindow)
public:
    enum eState { kNotEarned = 0, kShowing = 1, kShown = 2 };

    TTrophyObject();

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;
    bool OnTaskAnimate() override;

    eState GetState() const { return mState; }

private:
    void SetState(eState state);

    std::shared_ptr<OV51::TSprite> mAwarded, mDisabled; // null without a description
    OV51::TPoint                   mPosition;
    eState                         mState = kNotEarned;
    int                            mIndex = -1; // of the progress's medals
    TBezierFunctionUnion           mCurve;
};
