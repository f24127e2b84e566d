/*
 * Checks that an animation which has run a piece of Lua can be released while the engine's
 * services go down, and that nothing keeps it alive afterwards.
 */
#include "engine/core/clock.h"
#include "engine/core/platform.h"
#include "engine/core/task.h"
#include "engine/render/2d_animation_instance.h"
#include "tests/support/engine_services.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Holds an animation whose key frame has run, as the effects of a game do.
class TPlayingTask : public TTask {
public:
    TPlayingTask() {
        const auto timeline = std::make_shared<TKeyFramedAnimation>("main", 100);
        timeline->AddKeyFrame({T2dKeyFrame::kDefaultTime, 0, T2dKeyFrame::kLua, "", "thisAnim.delay = 500"});
        mAnimation = T2dAnimationInstance::Create(timeline, nullptr);
        mAnimation->Update();
    }
    bool DoTask() override { return true; }

    std::shared_ptr<T2dAnimationInstance> mAnimation;
};

} // namespace

TEST(Shutdown, AnimationsMayOutliveTheScreensScript) {
    auto  services = std::make_unique<TEngineServices>();
    auto* task = new TPlayingTask;
    // The platform owns the task from here on, so the test doesn't delete it.
    TPlatform::GetInstance()->AdoptTask(task);
    // A shared pointer would itself keep the animation alive and spoil the check.
    const std::weak_ptr<T2dAnimationInstance> animation = task->mAnimation;
    services.reset();
    EXPECT_TRUE(animation.expired());
}
