/*
 * Places each window at its remembered corner plus the picture's current offset, so repeated moves
 * do not add up.
 */
#include "game/menu/window_holder.h"

#include "engine/windows/window.h"

using namespace OV51;

TWindowHolder::~TWindowHolder() {
    Move({0, 0});
}

void TWindowHolder::AddWindow(const TWindow* window) {
    const TRect& rect = window->GetWindowRect();
    mWindows.push_back({window->GetSerial(), {rect.left, rect.top}});
}

void TWindowHolder::UpdateTransform() {
    TCPicture::UpdateTransform();
    const TVec3& offset = GetSpec().matrix.m[2];
    // The cast drops the fraction: 12.7 moves a window by 12.
    Move({int(offset.x), int(offset.y)});
}

void TWindowHolder::Move(const TPoint& offset) {
    // A serial number that no longer finds its window is skipped.
    for (const TCarried& carried : mWindows)
        if (TWindow* window = TWindow::FromSerial(carried.window))
            window->SetWindowPos(carried.place.x + offset.x, carried.place.y + offset.y);
}
