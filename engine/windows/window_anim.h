#pragma once

#include "engine/core/anim_task.h"

namespace OV51 {

class TWindow;

// A window's periodic work as a task of its modal screen. It stays in that screen's list while the window lives;
// the list owns it, and whichever goes first tells the other.
class TWindowAnim : public TAnimTask {
public:
    explicit TWindowAnim(TWindow* window);
    ~TWindowAnim() override;

    bool Animate() override;
    void Detach() { mWindow = nullptr; } // the window is going
    bool Ready(ETaskContext context) override;

private:
    TWindow* mWindow;
};

} // namespace OV51
