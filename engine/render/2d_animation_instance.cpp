/*
 * Moves through the key frames of a timeline by elapsed milliseconds. Update spends the time since
 * the last call on the current key frame; when that is used up, RunActions carries out key frames
 * through CheckActions until one takes time. Jumps, switches and Lua change mKeyFrame themselves
 * and return 0 to go on at once, while 1 or more ends the run. mAtStart marks a timeline not yet
 * entered, mHolding a stay that a Lua key frame asked for, and Finish stops playing behind the
 * last key frame.
 */
#include "engine/render/2d_animation_instance.h"

#include "engine/core/clock.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/animated_texture.h"
#include "engine/script/lua_quote.h"
#include "engine/script/lua_table.h"
#include "engine/script/script.h"

#include <algorithm>
#include <utility>

namespace OV51 {

// A wait without an end: CheckActions pauses on its kPause time. Pause steps past such a key
// frame, so going on from index -1 leads to key frame 0.
const T2dKeyFrame T2dAnimationInstance::mNullKeyframe = {T2dKeyFrame::kPause, 0, T2dKeyFrame::kWait, str(),
                                                         str()};

namespace {

constexpr uint32_t kLongestStep = 200;
constexpr int      kMostActions = 1000; // in a row; more means that they run in a circle

// Asked for a result, the text runs at once; else a script that waits would run it later.
void RunNow(TScript* script, const str& text) {
    script->DoLuaString(text, -1, 1);
    // Takes the one requested result off again; otherwise each call would leave a value on the Lua
    // stack.
    lua_pop(script->GetState(), 1);
}

uint32_t NextId() {
    static uint32_t last = 0;
    return ++last;
}

} // namespace

std::shared_ptr<T2dAnimationInstance>
T2dAnimationInstance::Create(const std::shared_ptr<TAnimation>& animation,
                             const std::shared_ptr<TClock>&     clock) {
    return std::make_shared<T2dAnimationInstance>(animation, clock);
}

T2dAnimationInstance::T2dAnimationInstance(const std::shared_ptr<TAnimation>& animation,
                                           const std::shared_ptr<TClock>&     clock)
    : TAnimationInstance(animation, clock)
    , m2dAnimation(animation ? animation->GetCast<T2dAnimation>() : nullptr)
    , mId(NextId())
    , mLastUpdate(GetMilliseconds()) {}

T2dAnimationInstance::~T2dAnimationInstance() {
    // The table entry exists only if a Lua key frame has run, and the platform or its script may
    // be gone by now.
    const TPlatform* platform = TPlatform::GetInstance();
    if (TScript* script = mLuaDataMade && platform ? platform->GetScript() : nullptr)
        RunNow(script, str::getFormatted("gAnimData[ '0x%08x' ]=nil;", mId));
}

// Queries

const T2dKeyFrame& T2dAnimationInstance::GetKeyFrame() const {
    // Covers index -1, an index behind the end and an instance without a timeline, so callers need
    // no check of their own.
    if (mKeyFrame < 0 || mKeyFrame >= GetNumFrames()) return mNullKeyframe;
    return m2dAnimation->GetKeyFrames()[size_t(mKeyFrame)];
}

int T2dAnimationInstance::GetNumFrames() const {
    return m2dAnimation ? int(m2dAnimation->GetKeyFrames().size()) : 0;
}

int T2dAnimationInstance::GetCurrentFrame() const {
    // A switch sets mKeyFrame to -1, which hides the old frame number until the new timeline is
    // entered. During a hold the texture frame still counts.
    return mKeyFrame == -1 && !mHolding ? -1 : mTextureFrame;
}

// Time

void T2dAnimationInstance::Update() {
    TAnimationInstance::Update();
    if (mTextureFrame == -1 && !mHolding) mAtStart = true;
    const uint32_t now = GetMilliseconds();
    // Without elapsed time there is nothing to spend, but a new timeline must still show its first
    // frame.
    if (now == mLastUpdate && !mAtStart) return;
    // A clock that was set back takes no time.
    uint32_t left = now < mLastUpdate ? 0 : std::min(now - mLastUpdate, kLongestStep);
    mLastUpdate = now;
    if (mAtStart && !mHolding && mPlaying && !IsPaused()) RunActions();
    // With 100 ms to spend, 40 left on this key frame and 50 and 80 on the next two, the passes
    // leave 60, then 10, and the third key frame keeps 70. RunActions leaves at least 1 ms, so the
    // loop comes to an end.
    while (mPlaying && !IsPaused()) {
        if (mTimeLeft > left) {
            mTimeLeft -= left;
            return;
        }
        left -= mTimeLeft;
        mTimeLeft = 0;
        if (mHolding) {
            mHolding = false;
            mKeyFrame = mResumeKeyFrame;
        } else {
            const int type = GetKeyFrame().type;
            // Only these two are still the current ones when their time is up and need a step.
            // Actions have already set mKeyFrame to where they lead.
            if (type == T2dKeyFrame::kShowFrame || type == T2dKeyFrame::kWait) ++mKeyFrame;
        }
        if (!Finish()) RunActions();
    }
}

void T2dAnimationInstance::SetTime(float seconds) {
    if (seconds != 0)
        qkWriteDbg(
            "Orvandel doesn't support arbitrary time offsets within a keyframed animation; rewinding.");
    TAnimationInstance::SetTime(seconds);
    mPlaying = true;
    mHolding = false;
    mAtStart = mTextureFrame == -1;
    mKeyFrame = 0;
    // Time that passed before the rewind must not be charged to the timeline.
    mLastUpdate = GetMilliseconds();
    mTimeLeft = 0;
}

void T2dAnimationInstance::SetAnimClock(std::shared_ptr<TClock> clock) {
    // The time has to be read before the clock is exchanged; SetTime then rewinds on the new one.
    const float time = GetTime();
    TAnimationInstance::SetAnimClock(std::move(clock));
    SetTime(time);
}

void T2dAnimationInstance::SetAnimation(std::shared_ptr<TAnimation> animation) {
    // Must come before the move below, which empties the pointer. Null or another kind of
    // animation leaves no key frames. The position is not touched here; SwitchToTimeline resets
    // it.
    m2dAnimation = animation ? animation->GetCast<T2dAnimation>() : nullptr;
    TAnimationInstance::SetAnimation(std::move(animation));
}

void T2dAnimationInstance::Pause(bool pause) {
    // Has to be asked before the base class changes the state.
    const bool leaves = IsPaused() && !pause;
    TAnimationInstance::Pause(pause);
    if (!leaves || !mPlaying) return;
    // The time spent paused does not count.
    mLastUpdate = GetMilliseconds();
    // A hold is left out: Update ends it and goes to mResumeKeyFrame.
    if (!mHolding && GetKeyFrame().time == T2dKeyFrame::kPause) {
        ++mKeyFrame;
        if (!Finish()) RunActions();
    }
}

// Key frames

// A timeline that is entered further on shows what it would have shown by then.
void T2dAnimationInstance::Enter() {
    // The flag is cleared here, so a timeline is entered once until something marks a start again.
    if (!std::exchange(mAtStart, false)) return;
    mKeyFrame = std::max(mKeyFrame, 0);
    mTextureFrame = 0;
    // Entered at key frame 3, behind one that shows 5, a wait and one that shows 7, it starts with
    // texture frame 7. If none was passed that shows a frame, it is 0.
    for (int i = 0; i < std::min(mKeyFrame, GetNumFrames()); ++i) {
        const T2dKeyFrame& passed = m2dAnimation->GetKeyFrames()[size_t(i)];
        if (passed.type == T2dKeyFrame::kShowFrame) mTextureFrame = passed.frame;
    }
}

bool T2dAnimationInstance::Finish() {
    if (mKeyFrame < GetNumFrames()) return false;
    // Before the index is clamped, so that a timeline skipped to its end also counts its last key
    // frame.
    Enter();
    mKeyFrame = std::max(GetNumFrames() - 1, 0);
    mPlaying = false;
    return true;
}

void T2dAnimationInstance::RunActions() {
    for (int i = 0; i < kMostActions; ++i) {
        // Inside the loop, because an action may switch to a timeline that has to be entered in
        // turn.
        Enter();
        mTimeLeft = CheckActions();
        if (mTimeLeft) return;
    }
    qkWriteDbg(
        str::getFormatted("Animation failure: Timeline %s jumps in a circle without ever showing a frame",
                          m2dAnimation->GetName()));
    // Not 0, so that time can pass once somebody ends the pause; the actions are then tried again.
    mTimeLeft = 1;
    Pause(true);
}

uint32_t T2dAnimationInstance::StepOn() {
    ++mKeyFrame;
    // The 1 only ends the loop in RunActions; with mPlaying false, Update does not count it down.
    return Finish() ? 1 : 0;
}

uint32_t T2dAnimationInstance::CheckActions() {
    const T2dKeyFrame keyFrame = GetKeyFrame(); // a copy: what it runs may let the timeline go
    switch (keyFrame.type) {
    case T2dKeyFrame::kShowFrame:
        mTextureFrame = keyFrame.frame;
        [[fallthrough]];
    case T2dKeyFrame::kWait:
        if (keyFrame.time == T2dKeyFrame::kPause) Pause(true);
        // At least 1 even for a time of 0, since 0 would tell RunActions to go on.
        return m2dAnimation ? std::max(m2dAnimation->GetFrameTime(keyFrame, mDefaultTime), 1u) : 1;
    case T2dKeyFrame::kJump:
        // A target of 7 in a timeline of 5 key frames is logged and becomes 0.
        mKeyFrame = keyFrame.argument.to_int();
        if (mKeyFrame >= 0 && mKeyFrame < GetNumFrames()) return 0;
        qkWriteDbg(str::getFormatted(
            "Animation failure: Timeline %s has a jumpto command that references an illegal keyframe %d",
            m2dAnimation->GetName(), mKeyFrame));
        mKeyFrame = 0;
        return 0;
    case T2dKeyFrame::kSwitchTimeline:
        if (SwitchToTimeline(keyFrame.argument)) return 0;
        qkWriteDbg(str::getFormatted("Animation switch-to command has invalid target animation %s",
                                     keyFrame.argument));
        return StepOn();
    case T2dKeyFrame::kLua:
        return RunLua(keyFrame.argument);
    default:
        return StepOn();
    }
}

bool T2dAnimationInstance::SwitchToTimeline(const str& name) {
    // The bracket separates a file's name from the timeline within it.
    const bool                        otherFile = name.find('<') >= 0;
    std::shared_ptr<TAnimatedTexture> texture;
    if (otherFile)
        texture = TAnimatedTexture::Get(TAsset::GetContainerName(name));
    else if (m2dAnimation)
        texture = m2dAnimation->GetTexture();
    const str  timeline = otherFile ? TAsset::GetContainedName(name) : name;
    const auto animation = texture ? texture->Get2dAnimation(timeline) : nullptr;
    if (!animation) return false;
    if (otherFile) mNewTexture = texture;
    SetAnimation(animation);
    // Enter turns -1 into 0, unless a jump in the same Lua text names another place first.
    mKeyFrame = -1;
    if (otherFile) mTextureFrame = 0;
    mAtStart = true;
    return true;
}

// Lua

TScript* T2dAnimationInstance::CheckLuaInit() {
    const TPlatform* platform = TPlatform::GetInstance();
    TScript*         script = platform ? platform->GetScript() : nullptr;
    // The flag is set only when there is a script, so the table is still made if one appears
    // later.
    if (script && !std::exchange(mLuaDataMade, true))
        RunNow(script, str::getFormatted("gAnimData[ '0x%08x' ] = { defaultframetime = %d; stack={}; }", mId,
                                         mDefaultTime));
    return script;
}

uint32_t T2dAnimationInstance::RunLua(const str& text) {
    TScript* script = CheckLuaInit();
    if (!script) return StepOn();

    const auto texture = m2dAnimation->GetTexture();
    const str  here = texture ? str::getFormatted("%s<%s>", texture->GetName(), m2dAnimation->GetName())
                              : m2dAnimation->GetName();
    // The global is shared by the instances, so it is pointed at this one's table before each
    // text. Quoting keeps special characters in the name from ending the Lua string.
    RunNow(script,
           str::getFormatted("thisAnim = gAnimData[ '0x%08x' ] ; thisAnim.current={ a=%s, kf=%d }; %s", mId,
                             LuaQuote(here), mKeyFrame, text));
    if (!mAnimation) { // the text has stopped it
        mPlaying = false;
        return 1;
    }

    // Marks a field that the text has not set; it has to differ from values with a meaning, such
    // as kPause.
    constexpr double kAbsent = -100;
    str              jump, timeline;
    double           delay = kAbsent, textureFrame = kAbsent, defaultTime = kAbsent;
    if (const auto data = script->GetGlobalTable("thisAnim")) {
        jump = data->GetString("jumpto");
        timeline = data->GetString("switchtotimeline");
        delay = data->GetNumber("delay", kAbsent);
        textureFrame = data->GetNumber("textureframe", kAbsent);
        defaultTime = data->GetNumber("defaulttime", kAbsent);
        // The table outlives the call, so the next Lua key frame would otherwise obey these
        // requests again.
        RunNow(script, "thisAnim.jumpto=nil; thisAnim.switchtotimeline=nil; thisAnim.delay=nil; "
                       "thisAnim.textureframe=nil; thisAnim.defaulttime=nil;");
    }

    int next = mKeyFrame + 1;
    // Set before the stay is worked out below, so the new default already applies to it.
    if (defaultTime != kAbsent) mDefaultTime = int(defaultTime);
    if (!timeline.empty()) {
        if (SwitchToTimeline(timeline)) {
            next = -1;
        } else {
            qkWriteDbg(str::getFormatted(
                "Animation Lua command failed: switchtotimeline target timeline [%s] not found.", timeline));
        }
    }
    // Comes after the switch, so a name is looked up in the new timeline and the jump replaces its
    // start.
    if (!jump.empty()) {
        next = jump.to_int();
        // "12" is an index and "0" too; "loop" converts to 0 without beginning with that digit and
        // is therefore looked up as a name.
        if (next == 0 && jump[0] != '0') {
            next = m2dAnimation->GetKeyFrameByName(jump);
            if (next < 0) mAtStart = false; // no such place: the null key frame halts
        }
    }
    if (delay == kAbsent && textureFrame == kAbsent) {
        // An index behind the end finishes the timeline here, whereas a jump key frame would start
        // again at 0.
        mKeyFrame = next;
        return Finish() ? 1 : 0;
    }
    mHolding = true;
    // The target waits until the stay is over, while the texture frame set below is shown.
    mResumeKeyFrame = next;
    if (textureFrame != kAbsent) mTextureFrame = int(textureFrame);
    if (delay == T2dKeyFrame::kPause) Pause(true);
    const int time = delay == kAbsent ? int(T2dKeyFrame::kDefaultTime) : int(delay);
    return std::max(m2dAnimation->GetFrameTime(time, mDefaultTime), 1u);
}

} // namespace OV51
