#pragma once

#include "engine/core/vector.h"
#include "game/data/bezier_function_union.h"
#include "game/scene/in_scene.h"
#include "game/scene/storage.h"

#include <memory>

// A sprite of the sprite holder that follows a curve file from its start place and is gone with the file's end. Channels,
// each of which may be missing: pos_x and pos_y (or posX and posY) in pixels from the start, scale, angle in degrees, alpha;
// for one that has a goal also way, from 0 at the start to 1 at the goal.
class TCurveEffect {
public:
    TCurveEffect(const TCurveEffect&) = delete;
    TCurveEffect& operator=(const TCurveEffect&) = delete;

    const std::shared_ptr<OV51::TSprite>& GetSprite() const { return mSprite; }
    const OV51::TVec2&                    GetStart() const { return mPath.start; }

protected:
    struct TPath {
        OV51::TVec2 start;
        float       turn = 0;         // of the whole path about its start, in radians
        bool        mirrored = false; // it runs to the left
        OV51::TVec2 toGoal = {};      // from the start
    };

    TCurveEffect(std::shared_ptr<OV51::TSprite> sprite, const TPath& path, const OV51::str& curveFile);
    ~TCurveEffect() = default;

    bool Advance(); // by one frame; false: the curve is over

private:
    void Place();

    const TPath          mPath;
    TInScene<>           mSprite;
    TBezierFunctionUnion mCurve;
};

// The same, living in the pool of its class T.
template <class T>
class TPooledCurveEffect : public TCurveEffect {
public:
    void Update() {
        if (!Advance()) TStorage<T>::Finish(static_cast<T*>(this));
    }

protected:
    TPooledCurveEffect(std::shared_ptr<OV51::TSprite> sprite, const TPath& path, const OV51::str& curveFile)
        : TCurveEffect(std::move(sprite), path, curveFile) {
        TStorage<T>::Add(static_cast<T*>(this));
    }
};
