/*
 * Maps a value from 0 to 1 to the place of a thumb along the window, and touches back to the
 * value. A touch fixes the grip, each move turns the point less the grip into a value, and
 * SetValue posts the change to the parent. Until PostChildrenInit sets mReady, no change is
 * announced.
 */
#include "engine/windows/slider.h"

#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/windows/image.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TSlider, TWindow)

void TSlider::Init(TWindowStyle& style) {
    TWindow::Init(style);
    mScale = ReadScale(style);
    mVertical = style.GetBool("vertical");
    mThumb = LoadPicture(style.GetString("image"));
    mBack = LoadPicture(style.GetString("back"));
    SetValue(float(style.GetNumber("value")), true);
    SizeToPicture(style, mBack ? mBack : mThumb, mScale);
}

void TSlider::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    mReady = true;
}

void TSlider::SetValue(float value, bool silent) {
    // Written so that NaN, which fails every comparison, becomes 0 as well.
    mValue = value > 0 ? std::min(value, 1.0f) : 0;
    if (!silent && mReady) SendMessage(TMessage::kSliderValueChanged, mName);
}

int TSlider::GetThumbSize() const {
    return mThumb ? int(float(mVertical ? mThumb->GetHeight() : mThumb->GetWidth()) * mScale) : 0;
}

int TSlider::GetTrack() const {
    // A window 200 wide with a thumb of 40 leaves 160, so the value 0.5 puts the thumb at 80.
    return (mVertical ? mRect.Height() : mRect.Width()) - GetThumbSize();
}

void TSlider::Draw() {
    TBegin2d     in2d;
    const TColor white{1, 1, 1, 1};
    const auto   centred = [&](const std::shared_ptr<TTexture>& picture, int along) {
        if (!picture) return;
        const int across = mVertical ? (mRect.Width() - int(float(picture->GetWidth()) * mScale)) / 2
                                       : (mRect.Height() - int(float(picture->GetHeight()) * mScale)) / 2;
        DrawPicture(picture, mScale, 1, white, 0, mVertical ? TPoint{across, along} : TPoint{along, across});
    };
    centred(mBack, 0);
    centred(mThumb, int(std::lround(mValue * float(GetTrack()))));
}

// A touch beside the thumb brings it there.
bool TSlider::OnMouseDown(const TPoint& point) {
    // Rounded as in Draw, so that the grip is measured from where the thumb is seen.
    const int thumb = int(std::lround(mValue * float(GetTrack())));
    mGrip = (mVertical ? point.y : point.x) - thumb;
    // With that thumb at 80, a touch at 150 gives 70, which is outside it. The grip becomes 20,
    // and the move below sets the value to 130 / 160.
    if (mGrip < 0 || mGrip >= GetThumbSize()) mGrip = GetThumbSize() / 2;
    mDragged = true;
    return OnMouseMove(point);
}

bool TSlider::OnMouseMove(const TPoint& point) {
    if (!mDragged) return false;
    const int   track = GetTrack();
    // Without room to move, the value stays and nothing is divided by zero.
    const float value =
        track > 0 ? std::clamp(float((mVertical ? point.y : point.x) - mGrip) / float(track), 0.0f, 1.0f)
                  : mValue;
    if (value != mValue) SetValue(value);
    return true;
}

bool TSlider::OnMouseUp(const TPoint& point) {
    // Takes the last point into the value before the release is announced; without a drag there is
    // no release to tell of.
    if (!OnMouseMove(point)) return false;
    mDragged = false;
    SendMessage(TMessage::kSliderMouseUp, mName);
    return true;
}

} // namespace OV51
