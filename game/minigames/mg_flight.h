#pragma once

#include "engine/core/vector.h"
#include "game/scene/in_scene.h"
#include "game/scene/storage.h"

#include <memory>

// A picture that flies along an arc, always at the same speed, and may leave ghosts and stars behind. What it brings is its
// class's business (a public OnLanded()). Made with `new`, it lives in the pool of that class:
//
//   class TZVFpFxFlyImage final : public TPooledMgFlight<TZVFpFxFlyImage> {
//   public:
//       TZVFpFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to)
//           : TPooledMgFlight({.layer = 250, .hasStars = true}, texture, from, to) {}
//   };
class TMgFlight {
public:
    TMgFlight(const TMgFlight&) = delete;
    TMgFlight& operator=(const TMgFlight&) = delete;

protected:
    struct TStyle {
        int   layer;
        float speed = 800;          // pixels a second
        float spin = 10;            // radians a second
        float ghostFade = 10;       // of the trail, in opacity a second; 0: it has none
        bool  hasStars = false;     // on its way
        bool  bendsToScene = false; // the arc leans towards the middle of the screen; else down
    };

    TMgFlight(const TStyle& style, const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to);

    ~TMgFlight() = default;

    bool                                  Fly(); // by one frame; false: it has landed
    const std::shared_ptr<OV51::TSprite>& GetSprite() const { return mSprite; }

private:
    void LeaveGhost(float dt, const OV51::TVec2& position);

    const TStyle                 mStyle;
    const OV51::str              mTexture;
    const OV51::TVec2            mFrom, mTo;
    const float                  mLength;
    OV51::TVec2                  mControl;
    float                        mTravelled = 0, mAngle = 0, mUntilGhost;
    TInScene<>                   mSprite;
    std::shared_ptr<OV51::TVec2> mStars; // where they are; null without any
};

template <class T>
class TPooledMgFlight : public TMgFlight {
public:
    void Update() {
        if (Fly()) return;
        TStorage<T>::Finish(static_cast<T*>(this));
        static_cast<T*>(this)->OnLanded();
    }
    void OnLanded() {} // T's own comes first

protected:
    TPooledMgFlight(const TStyle& style, const OV51::str& texture, const OV51::TVec2& from,
                    const OV51::TVec2& to)
        : TMgFlight(style, texture, from, to) {
        TStorage<T>::Add(static_cast<T*>(this));
    }
};
