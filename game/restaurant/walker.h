#pragma once

#include "engine/render/animated_sprite.h"
#include "game/restaurant/walk_grid.h"
#include "game/scene/pictures.h"

#include <array>
#include <vector>

namespace OV51 {
class TAnimatedTexture;
}

// Somebody who walks a restaurant's floor with things in her hands: the heroine and her apprentice, in both families. Her
// class also has an object base, whose SetPosition and SetLayer it overrides together with these; both move what is drawn
// here by PlaceBody and LayerBody.
//
// Pictures: FOLDER/stand, run_u, run_d and run_r (mirrored for the left), leap_u and leap_d, each again with "1" and "2" for
// that many full hands. Configuration, the element "quilla" of "config/{world}/c_quilla.xml":
//
//   <quilla speed="210" center_pos_off_y="0" hand_pos_off_x="28" hand_pos_off_y="-62">
//     <left right_hand_pos_off_x="-1" left_hand_pos_off_x="0.2"/>        and stand, up, down, right: factors of hand_pos_off_x
//     <leap left="876" right="932" top="284" bottom="404" height="62" front="374" rise="46"/>    over a counter that she may
//         cross there; its front stands on the floor at y = 374 and is 46 high
//     <layers> <layer1 y="270" layer="120"/> <layer2 y="390" layer="200"/> </layers>    the first that she stands above
//   </quilla>
class TWalker {
public:
    enum EState { kStanding = 0, kUp = 1, kDown = 2, kLeft = 3, kRight = 4, kTuning = 6 /* the jukebox */ };

    virtual void SetPosition(const OV51::TVec2& position) = 0;
    virtual void SetLayer(int layer) = 0;

    bool CalcPath(const OV51::TPoint& cell); // false: there is no way, and she stays
    void InitPathPoints();                   // from the world's path file
    int  GetState() const { return mState; }

protected:
    TWalker(const char* folder, int handPictures); // 1: its art knows one full hand, 2: two
    virtual ~TWalker() = default;

    virtual int       CountFullHands() const = 0;
    virtual float     GetSpeed() const { return mSpeed; }
    virtual OV51::str GetWalkAnimation() const { return "main"; }

    void         ReadWalker(const TiXmlElement* quilla, const char* layers);
    void         Move(float dt);
    void         UpdatePose(float dt); // also while she stands
    virtual void SetState(int state);
    void         StopWalking(); // where she is
    void         SnapToCell();

    void
    PlaceBody(const OV51::TVec2& position); // smaller in the distance; and asks for the layer of that depth
    void        PlaceBody(const OV51::TVec2& position, float scale);
    void        LayerBody(int layer) { mPictures.SetLayer(layer); }
    OV51::TVec2 GetHandPlace(int hand) const; // 0: the first
    OV51::TVec2 GetPlace() const { return mPlace; }

    float                                        mSpeed = 0; // pixels a second
    TPictures                                    mPictures;  // further ones move with her
    const std::shared_ptr<OV51::TAnimatedSprite> mBody;
    OV51::TVec2                                  mBodyOffset;
    TWalkGrid::TPath                             mPath;

private:
    struct sLayer {
        int y, layer;
    };
    struct TLeap {
        float left = 0, right = 0, top = 0, bottom = 0, height = 0, front = 0, rise = 0;
    };
    float GetLeapWay() const; // 0 to 1, from the kitchen's side of the counter to the other; 0 also beside it
    float GetLeapHeight() const; // over the place where she is
    void  Show(int pose);        // a state's picture with what is in her hands
    void  ShowLeap();

    TWalkGrid                                                             mGrid;
    std::array<std::array<std::shared_ptr<OV51::TAnimatedTexture>, 3>, 5> mArt;     // by state and full hands
    std::array<std::array<std::shared_ptr<OV51::TAnimatedTexture>, 3>, 2> mLeapArt; // up and down
    const std::shared_ptr<OV51::TSprite>                                  mLeapShadow;
    std::array<std::array<OV51::TVec2, 2>, 5>                             mHandOffsets;
    std::vector<sLayer>                                                   mLayers;
    TLeap                                                                 mLeap;
    bool                                                                  mLeaps = false;
    OV51::TVec2                                                           mPlace;
    float                                                                 mScale = 1;
    OV51::TVec2 mDirection; // of a step along one axis, or none
    int         mState = kStanding;
    int         mPose = kStanding; // the state that is seen
    OV51::str   mAnimation;
    float       mStopLeft = 0; // until she is seen to stand
    int         mBodyLayer = -1;
};
