#pragma once

#include "engine/windows/window.h"

#include <memory>

namespace OV51 {

class TTexture;

// A thumb that the player drags along the window. Its parent hears of every change (kSliderValueChanged) and of the
// release (kSliderMouseUp), each with the slider's name.
class TSlider : public TWindow {
    OV_CLASS(TSlider, TWindow)
public:
    void Init(TWindowStyle& style) override;
    void PostChildrenInit(TWindowStyle& style) override;
    void Draw() override;
    bool OnMouseDown(const TPoint& point) override;
    bool OnMouseMove(const TPoint& point) override;
    bool OnMouseUp(const TPoint& point) override;
    void OnMouseLeave() override { mDragged = false; }
    bool HoldsFinger() const override { return mDragged; }

    float GetValue() const { return mValue; }         // 0 to 1
    void  SetValue(float value, bool silent = false); // silent: the parent hears nothing

private:
    int GetTrack() const; // how far the thumb can go, in pixels
    int GetThumbSize() const;

    std::shared_ptr<TTexture> mThumb, mBack;
    float                     mScale = 1;
    float                     mValue = 0;
    int                       mGrip = 0; // where in the thumb the finger lies
    bool                      mVertical = false;
    bool                      mReady = false;
    bool                      mDragged = false;
};

} // namespace OV51
