#pragma once

#include "engine/core/anim_task.h"

namespace OV51 {

class TWindow;

// A window's periodic work, as a task of the modal screen that it is in.
class TWindowAnim : public TAnimTask {
public:
    explicit TWindowAnim(TWindow& window);

    bool Animate() override;
    bool Ready(ETaskContext context) override;

private:
    TWindow& mWindow;
};

} // namespace OV51
