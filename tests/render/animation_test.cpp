/*
 * Timelines, animated sprites, sprite trees and animation files are driven here and checked by
 * frame numbers, draw order, pixels and read-back values. The timeline tests build a TPlaying,
 * whose clock follows the shared sNow, then move the time and ask which frame is current. Tests on
 * the Animation fixture add a GL canvas, a Lua script and the test bundle's assets, because key
 * frames can run Lua and sprites need real textures. File tests put bytes together by hand and
 * register them as memory files before reading them. The plain sprite tests log each drawn sprite
 * in sDrawn, which Order clears before it draws.
 */
#include "engine/core/clock.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/render/2d_animation_instance.h"
#include "engine/render/animated_sprite.h"
#include "engine/render/animated_texture.h"
#include "engine/script/script.h"
#include "engine/script/window_style.h"
#include "tests/support/folders.h"
#include "tests/support/gl_test.h"

// As much of the root object as key frames ask for: the screens' script.
OV51::TPlatformData::TPlatformData() = default;
OV51::TPlatformData::~TPlatformData() = default;

using namespace OV51;

namespace {

// Milliseconds. The time sources are lambdas that capture nothing, so the time they return has to
// live outside of them.
uint32_t sNow = 0;

// A timeline on a clock that the test moves.
struct TPlaying {
    using TKeyFrames = std::vector<T2dKeyFrame>;

    // The time source goes in before the clock starts, so that the clock starts at 0. Key frames
    // and the default time are complete before ProcessFrames, and the instance is made last, from
    // the finished timeline. Each new TPlaying sets the shared time back to 0, so a test is done
    // with one before it makes the next.
    explicit TPlaying(const TKeyFrames& keyFrames, uint32_t frameTime = 100) {
        sNow = 0;
        qkSetTimeSource([] { return sNow; });
        for (const auto& keyFrame : keyFrames) timeline->AddKeyFrame(keyFrame);
        timeline->SetDefaultFrameTime(frameTime);
        timeline->ProcessFrames();
        clock->Start();
        instance = T2dAnimationInstance::Create(timeline, clock);
    }
    // The source is a global hook and would otherwise go on answering with sNow in later tests.
    ~TPlaying() { qkSetTimeSource(nullptr); }

    // The instance moves only by Update, which takes the time since the one before. Calls are
    // therefore a sequence: At(100) straight after At(0) can give another frame than At(100) after
    // a pause.
    int At(uint32_t ms) {
        sNow = ms;
        instance->Update();
        return instance->GetCurrentFrame();
    }
    // Both ends count: Frames(0, 500) asks at 0, 100 and so on to 500 and gives six frames. The
    // step must not be 0, or the loop never ends.
    std::vector<int> Frames(uint32_t from, uint32_t to, uint32_t step = 100) {
        std::vector<int> frames;
        for (; from <= to; from += step) frames.push_back(At(from));
        return frames;
    }

    std::shared_ptr<TKeyFramedAnimation>  timeline = std::make_shared<TKeyFramedAnimation>("test", 100);
    std::shared_ptr<TClock>               clock = TClock::Create();
    std::shared_ptr<T2dAnimationInstance> instance;
};

T2dKeyFrame Show(int frame, int time = T2dKeyFrame::kDefaultTime) {
    return {time, frame, T2dKeyFrame::kShowFrame, "", ""};
}
// The argument depends on the type: an index or a name for a jump, a timeline for a switch, the
// program text for Lua.
T2dKeyFrame Command(T2dKeyFrame::EType type, const char* argument) {
    return {-2, 0, type, "", argument};
}

using TFrames = std::vector<int>;

} // namespace

TEST(Timeline, FramesLastAsLongAsTheySay) {
    TPlaying once({Show(0, 100), Show(1, 100)});
    // Key frame times are in milliseconds, the duration in seconds: 100 + 100 gives 0.2.
    EXPECT_EQ(once.timeline->GetDuration(), 0.2f);
    EXPECT_EQ(once.At(0), 0);
    EXPECT_EQ(once.At(130), 1); // the 30 ms too many count for frame 1
    EXPECT_TRUE(once.instance->IsPlaying());
    // Frame 1 began at 100, not at 130 when it was first seen, so it is over at exactly 200. The
    // last frame stays in view after playing has ended.
    EXPECT_EQ(once.At(200), 1);
    EXPECT_FALSE(once.instance->IsPlaying());

    // The jump takes no time of its own: frame 0 is back at 200, right after the 100 ms of frame
    // 1.
    TPlaying loop({Show(0), Show(1), Command(T2dKeyFrame::kJump, "0")});
    EXPECT_EQ(loop.Frames(0, 500), (TFrames{0, 1, 0, 1, 0, 1}));

    TPlaying stalled({Show(0), Show(1), Show(2), Show(3), Show(4), Show(5)});
    stalled.At(0);
    // One long gap between updates is not made up for in full. Counted whole, 1000 ms would run
    // through all six frames and end on 5.
    EXPECT_EQ(stalled.At(1000), 2);
    stalled.clock->SetTime(0); // set back: no time passes
    EXPECT_EQ(stalled.At(1000), 2);
}

TEST(Timeline, PausesUntilItIsSentOn) {
    TPlaying playing({Show(0), Show(1, T2dKeyFrame::kPause), Show(2), Show(3)});
    // Frame 0 takes its 100 ms, then frame 1 holds at 300, 600 and 900.
    EXPECT_EQ(playing.Frames(0, 900, 300), (TFrames{0, 1, 1, 1}));
    // Waiting on a pause key frame still counts as playing; only the end of the timeline stops
    // that.
    EXPECT_TRUE(playing.instance->IsPlaying());
    playing.instance->Pause(false);
    // The time spent waiting is not owed to the next frames. Frame 2 runs from the last update at
    // 900, so it still shows at 950 and gives way to frame 3 at 1000.
    EXPECT_EQ(playing.At(950), 2);
    EXPECT_EQ(playing.At(1000), 3);

    TPlaying empty({});
    empty.At(0);
    // With no key frame to show, the first update pauses the instance instead of looking for one.
    EXPECT_TRUE(empty.instance->IsPaused());
}

TEST(Timeline, JumpsByNameAndSurvivesBadOnes) {
    TPlaying named({Show(0),
                    Show(1),
                    {-2, 2, T2dKeyFrame::kShowFrame, "loop", ""},
                    Command(T2dKeyFrame::kJump, "loop")});
    // The name has been resolved to the index of the key frame that bears it, and is kept behind
    // it.
    EXPECT_EQ(named.timeline->GetKeyFrames()[3].argument, str("2;loop"));
    EXPECT_EQ(named.Frames(0, 400), (TFrames{0, 1, 2, 2, 2}));

    // One capture spans the three broken timelines below, and their messages are looked up
    // together at the end.
    testing::internal::CaptureStderr();
    TPlaying wild({Show(0), Command(T2dKeyFrame::kJump, "9")});
    // There are two key frames, so 9 leads nowhere and frame 0 stays.
    EXPECT_EQ(wild.Frames(0, 200), (TFrames{0, 0, 0}));
    // Two jumps that lead to each other never reach a frame to show. Update has to notice this and
    // pause, or it would not return.
    TPlaying circle({Command(T2dKeyFrame::kJump, "1"), Command(T2dKeyFrame::kJump, "0")});
    circle.At(0);
    EXPECT_TRUE(circle.instance->IsPaused());
    TPlaying lost({Show(0), Command(T2dKeyFrame::kSwitchTimeline, "nowhere"), Show(1),
                   Command(T2dKeyFrame::EType(9), "")});
    // Neither the switch to an unknown timeline nor the unknown type 9 stops the rest: frame 1
    // follows at 100, and the timeline ends at 200 as usual.
    EXPECT_EQ(lost.Frames(0, 200), (TFrames{0, 1, 1}));
    EXPECT_FALSE(lost.instance->IsPlaying());
    const std::string said = testing::internal::GetCapturedStderr();
    EXPECT_NE(said.find("references an illegal keyframe 9"), std::string::npos);
    EXPECT_NE(said.find("invalid target animation nowhere"), std::string::npos);
}

// Gives its tests a canvas, assets and a script that key frames can reach through the platform
// data.
class Animation : public TDrawingTest {
protected:
    // The folder scan makes names such as people/visitor resolvable. The table gAnimData has to
    // exist before the first Lua key frame, since the data of running instances is kept in it.
    Animation() {
        TFile::ScanFolderForResources(str(TestsFolder()) + "/bundle/assets", ".");
        mScript.DoLuaString("gAnimData = {}");
        mData.mScript = &mScript;
    }
    // Tests that set the time source without a TPlaying rely on this to take it out again.
    ~Animation() override { qkSetTimeSource(nullptr); }

    double Lua(const char* name) { return mScript.GetGlobalNumber(name); }

    TAssetManager mAssets;
    TPlatformData mData;
    // Takes the address of mData, which is declared before it and so is built first and destroyed
    // later.
    TPlatform     mPlatform{&mData};
    TScript       mScript;
};

TEST_F(Animation, LuaKeyFramesSteer) {
    const auto lua = [](const char* text) { return Command(T2dKeyFrame::kLua, text); };
    {
        TPlaying playing({lua("thisAnim.delay = 500; thisAnim.jumpto = 2"), Show(1), Show(2)});
        // The delay holds the initial frame 0 from 0 to 400, and the jump happens when it is over,
        // at 500. Key frame 1 is never shown.
        EXPECT_EQ(playing.Frames(0, 600), (TFrames{0, 0, 0, 0, 0, 2, 2}));
        EXPECT_FALSE(playing.instance->IsPlaying());
    }
    {
        TPlaying playing({Show(0), lua("thisAnim.textureframe = 5"), Show(1)});
        // A Lua key frame that sets textureframe is shown like an ordinary one: 5 lasts the
        // default 100 ms, then frame 1 follows at 200.
        EXPECT_EQ(playing.Frames(0, 300), (TFrames{0, 5, 1, 1}));
    }
    {
        TPlaying playing({lua("thisAnim.defaulttime = 50"), Show(0), Show(1)}, 100);
        // With the 100 ms given to the timeline, frame 0 would still be showing at 50. The new
        // default holds for the key frames after the script.
        EXPECT_EQ(playing.Frames(0, 50, 50), (TFrames{0, 1}));
    }
    {
        TPlaying playing({Show(0), lua("thisAnim.jumpto = 'nowhere'"), Show(1)});
        playing.Frames(0, 100);
        // A name that is not found pauses the instance, unlike the illegal index in a plain jump,
        // which leaves it on its frame.
        EXPECT_TRUE(playing.instance->IsPaused());
    }
    // What a key frame keeps in thisAnim is there for the next, and gone with the instance.
    {
        // Neither script takes time, so both run in the single update at 0. The second sees what
        // the first stored, and its own index, counted from 0, is 1.
        TPlaying playing(
            {lua("thisAnim.count = 7"), lua("seen = thisAnim.count; at = thisAnim.current.kf"), Show(0)});
        playing.At(0);
        EXPECT_EQ(Lua("seen"), 7);
        EXPECT_EQ(Lua("at"), 1);
    }
    // This has to come after the block, where the instance is destroyed. The entries are counted
    // with pairs because the length operator would miss keys that are not a sequence.
    mScript.DoLuaString("left = 0 for _ in pairs(gAnimData) do left = left + 1 end");
    EXPECT_EQ(Lua("left"), 0);
}

// What runs texts later, while its own coroutine waits, as the screens' script does
TEST_F(Animation, LuaKeyFramesRunAtOnceWhateverTheScriptWaitsFor) {
    struct TWaiting : TScript {
        // Takes the function off the Lua stack and claims success without running it. If the key
        // frame's text went this way, jumpto would not be set and frame 2 would not be current at
        // once.
        bool InjectFunction() override {
            lua_pop(GetState(), 1);
            return true;
        }
    } waiting;
    // The text returns a function that yields straight away, which leaves the script with a
    // waiting coroutine.
    waiting.DoLuaString("gAnimData = {} return function() coroutine.yield() end");
    ASSERT_TRUE(waiting.CoroutineWaiting());
    mData.mScript = &waiting;
    {
        TPlaying playing({Command(T2dKeyFrame::kLua, "thisAnim.jumpto = 2"), Show(1), Show(2)});
        EXPECT_EQ(playing.At(0), 2);
    }
    // Running the text past the coroutine must leave nothing behind on the main stack. The block
    // above has ended, so the instance's own clean-up is included.
    EXPECT_EQ(lua_gettop(waiting.GetState()), 0);
    // waiting is a local and dies before the fixture does, so the platform data must not go on
    // pointing to it.
    mData.mScript = &mScript;
}

TEST_F(Animation, AVisitorWalksTurnsAndWaves) {
    sNow = 0;
    qkSetTimeSource([] { return sNow; });
    const auto visitor = TAnimatedSprite::Create(0), other = TAnimatedSprite::Create(0);
    visitor->SetTexture(TAnimatedTexture::Get("people/visitor"));
    // With or without the extension, the name leads to the same texture object, as the comparison
    // below shows.
    other->SetTexture(TAnimatedTexture::Get("people/visitor.xml"));
    ASSERT_EQ(visitor->GetNumFrames(), 7);
    EXPECT_EQ(visitor->GetAnimatedTexture(), other->GetAnimatedTexture());
    other->SetCurrentFrame(4);
    // The seven frames are 0 to 6, so 7 is the first number out of range.
    other->SetCurrentFrame(7);
    EXPECT_EQ(other->GetCurrentFrame(), 4); // beyond the last it stays as it is
    visitor->Play("greet");

    TFrames      frames;
    const TImage screen = Draw([&] {
        mRenderer->FillRect(TRect{0, 0, 320, 240}, {0.75f, 0.87f, 0.92f, 1});
        // Two rows of seven pictures, 100 ms apart. The integer division picks the row: i = 8
        // lands in column 1 of row 1, at x = 73 and y = 210.
        for (int i = 0; i < 14; ++i) {
            sNow = uint32_t(i) * 100;
            visitor->Draw(TDrawSpec({float(i % 7) * 43 + 30, float(i / 7) * 100 + 110}));
            // Drawn at 0.3 of its size beside the visitor. It has the same texture but is never
            // told to play, so it has to stay on frame 4 while the visitor moves.
            other->Draw(TDrawSpec({float(i % 7) * 43 + 10, float(i / 7) * 100 + 110}, 1, 0.3f));
            // Drawing is what moves the animation on, so the frame is read after it.
            frames.push_back(visitor->GetCurrentFrame());
        }
    });
    EXPECT_EQ(frames, (TFrames{0, 1, 4, 4, 5, 6, 5, 6, 4, 4, 0, 1, 2, 3}));
    EXPECT_EQ(other->GetCurrentFrame(), 4);
    ExpectPicture(screen, "animation_visitor");

    int x = 0;
    // Anchors belong to single frames: frame 6 has a hand, frame 0 has none and the call fails. A
    // coordinate that is not wanted may be null.
    EXPECT_TRUE(visitor->GetAnimatedTexture()->GetAnchorPoint(6, "hand", &x, nullptr));
    EXPECT_EQ(x, 22);
    EXPECT_FALSE(visitor->GetAnimatedTexture()->GetAnchorPoint(0, "hand", &x, nullptr));
}

TEST_F(Animation, ACrowdIsOneBatch) {
    // All sprites share this one texture, which is what lets them go into one batch even though
    // their frames differ.
    const auto texture = TAnimatedTexture::Get("people/visitor", true);
    const auto crowd = TSprite::Create(0);
    for (int i = 0; i < 1000; ++i) {
        const auto visitor = TAnimatedSprite::Create(0);
        visitor->SetTexture(texture);
        // The last row of the matrix is the position. Forty to a row and 8 apart, sprite 999
        // stands at (312, 192), so the crowd begins within the canvas.
        visitor->mSpec.matrix.m[2] = {float(i % 40) * 8, float(i / 40) * 8, 1};
        visitor->SetCurrentFrame(i % 7);
        crowd->AddChild(visitor, true);
    }
    // Made after the crowd, just before the drawing that it is to count.
    TGlRecorder recorder;
    Draw([&] { crowd->Draw({}); });
    EXPECT_EQ(recorder.mDraws.size(), 1u);
}

TEST_F(Animation, AHiddenFrameHasNoPlace) {
    const auto visitor = TAnimatedSprite::Create(0);
    visitor->SetTexture(TAnimatedTexture::Get("people/visitor"));
    // The rectangle is relative to the registration point: a frame of 64 by 96 registered at (32,
    // 90) reaches from -32 to 32 and from -90 to 6.
    EXPECT_EQ(visitor->GetRect({}), (TRect{-32, -90, 32, 6}));
    EXPECT_TRUE(visitor->HitTest({0, 0}, {}));
    // Frame -1 is accepted and means that nothing is shown, while a number beyond the last is
    // ignored.
    visitor->SetCurrentFrame(-1);
    EXPECT_FALSE(visitor->HitTest({0, 0}, {}));
    EXPECT_EQ(visitor->GetAnimatedTexture()->GetRegistrationPoint(-1), TPoint());
    const TImage screen = Draw([&] { visitor->Draw(TDrawSpec({100, 100})); });
    // Drawn at (100, 100), the frame would cover this pixel, so black means that nothing was
    // drawn.
    EXPECT_EQ(screen.At(100, 90), TColor32(0, 0, 0, 255));
}

TEST_F(Animation, ReloadsWhileAFrameIsStillHeld) {
    auto       texture = TAnimatedTexture::Get("people/visitor", true);
    // This keeps a part of the texture alive past the reset below. The second Get must still hand
    // out a texture with usable frames.
    const auto frame = texture->GetCurrentFrameTexture();
    texture.reset();
    texture = TAnimatedTexture::Get("people/visitor", true);
    ASSERT_NE(texture->GetCurrentFrameTexture(), nullptr);
    EXPECT_EQ(texture->GetCurrentFrameTexture()->GetWidth(), 64);
}

// Binary files

namespace {

// Builds binary files piece by piece, with chained calls.
struct TBytes {
    std::string bytes;

    // Appends the value as it lies in memory, so the type decides how many bytes go in: a plain 0
    // takes four, and shorter fields need their cast.
    template <class T>
    TBytes& operator<<(T value) {
        bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
        return *this;
    }
    // A 16-bit length, then the characters without a closing zero: "second" takes 2 + 6 bytes.
    TBytes& Text(const std::string& text) {
        *this << int16_t(text.size());
        bytes += text;
        return *this;
    }
};

// A small but complete file: one frame with one anchor, and one timeline with one key frame. Each
// count stands right before what it counts, and the tests below rely on this layout.
TBytes AniFile() {
    TBytes f;
    f.bytes = "aniF";
    f.Text("name").Text("source") << 0 << 0 << 0 << 0;
    f.Text("visitor.png").Text("") << int16_t(1);
    // Left, top, width and height. The reader turns them into corners, so 64 + 64 gives a right
    // edge of 128.
    f << 64 << 0 << 64 << 96;
    // Name, opacity and registration point, then the six floats of a transform. With this first
    // float the frame is expected to have none.
    f.Text("second") << 0.5f << 32 << 90 << -10000000.0f << 0.0f << 0.0f << 0.0f << 0.0f << 0.0f
                     << int16_t(1);
    f.Text("hand") << 3 << 4;
    f << int16_t(1);
    // The 80 ms are the timeline's default time, which its one key frame uses, so the duration is
    // 0.08 s.
    f.Text("blink") << uint32_t(80) << uint16_t(1) << 0 << int8_t(0);
    f.Text("").Text("") << -2;
    return f;
}

} // namespace

TEST_F(Animation, ReadsAniFilesWholeOrNotAtAll) {
    const std::string good = AniFile().bytes;
    const auto        read = [](const std::string& bytes, TAnimationFile* file) {
        TFile::AddMemoryFile("people/test.ani", bytes.data(), unsigned(bytes.size()));
        return file->Read("people/test.ani");
    };
    TAnimationFile file;
    ASSERT_TRUE(read(good, &file));
    ASSERT_EQ(file.frames.size(), 1u);
    EXPECT_EQ(file.frames[0].rect, (TRect{64, 0, 128, 96}));
    EXPECT_EQ(file.frames[0].alpha, 0.5f);
    EXPECT_FALSE(file.frames[0].transform);
    EXPECT_EQ(file.frames[0].anchors[0].y, 4);
    EXPECT_EQ(file.timelines.at("blink")->GetDuration(), 0.08f);

    // Cuts the file after every possible byte. A partial read must fail and must not leave frames
    // behind in the result.
    for (size_t length = 0; length < good.size(); ++length) {
        testing::internal::CaptureStderr();
        TAnimationFile untouched;
        EXPECT_FALSE(read(good.substr(0, length), &untouched)) << length;
        EXPECT_TRUE(untouched.frames.empty());
        testing::internal::GetCapturedStderr();
    }
    // Starts behind the four letters of the signature, so that the damage gets past that check.
    // The result is not tested, because many changed bytes still give a readable file.
    for (size_t i = 4; i < good.size(); ++i) { // whatever comes of it, it stays within the file
        std::string damaged = good;
        damaged[i] = char(0xff);
        TAnimationFile any;
        read(damaged, &any);
    }
    std::string negative = good;
    // Counts back from the frame's name: 2 bytes of its length, 16 of the rectangle, then the high
    // byte of the 16-bit count on a little-endian machine. The count 1 becomes 0x8001, which is
    // -32767.
    negative[good.find("second") - 2 - 16 - 1] = char(0x80); // the number of frames
    EXPECT_FALSE(read(negative, &file));
    // The frame is from the good read at the start: a failed read leaves the caller's object as it
    // was.
    EXPECT_EQ(file.frames.size(), 1u);
    // The bytes belong to strings of this test, so the name is registered anew without data before
    // they go.
    TFile::AddMemoryFile("people/test.ani", nullptr, 0);
}

TEST_F(Animation, ReadsTheOldFilesToo) {
    TBytes     f;
    // Lengths take 32 bits in this format, not the 16 of TBytes::Text.
    const auto text = [&](const std::string& t) { (f << int(t.size())).bytes += t; };
    f.bytes = "ANIM";
    f << 0 << 2;
    text("name");
    text("source");
    f.bytes += "IMGN";
    f << 0 << 0 << 0 << 0;
    text("visitor.png");
    text("");
    f.bytes += "FRMS";
    // The order differs from the newer format: registration point, rectangle, opacity, then six
    // floats of a matrix whose last pair, 5 and 6, is the offset. The names of frame and anchor
    // follow their numbers.
    f << 1 << 32 << 90 << 64 << 0 << 64 << 96 << 0.25f << 2.0f << 0.0f << 0.0f << 2.0f << 5.0f << 6.0f;
    text("second");
    f << 1 << 3 << 4;
    text("hand");
    f.bytes += "DONE";
    TFile::AddMemoryFile("people/test.anm", f.bytes.data(), unsigned(f.bytes.size()));
    TAnimationFile file;
    ASSERT_TRUE(file.Read("people/test.anm"));
    TFile::AddMemoryFile("people/test.anm", nullptr, 0);
    EXPECT_EQ(file.imageName, str("visitor.png"));
    EXPECT_EQ(file.frames.at(0).rect, (TRect{64, 0, 128, 96}));
    EXPECT_EQ(file.frames[0].registration, (TPoint{32, 90}));
    EXPECT_EQ(file.frames[0].alpha, 0.25f);
    EXPECT_EQ(file.frames[0].transform->m[2].y, 6);
    EXPECT_EQ(file.frames[0].anchors.at(0).name, str("hand"));
    // The bytes hold no timeline, so the reader makes one called main with a key frame for the
    // single frame.
    EXPECT_EQ(file.timelines.at("main")->GetKeyFrames().size(), 1u);
}

TEST_F(Animation, ASwitchToAnotherFileBringsItsTexture) {
    const std::string xml = "<a><img name='visitor.png'/><framelist><frame x='64' w='64' h='96'/></framelist>"
                            "<timeline name='run'><keyframe frame='1' time='pause'/></timeline></a>";
    // The target is a path followed by the timeline in angle brackets, escaped for XML. The
    // timeline here has no name and is played as main below.
    const std::string start =
        "<a><img name='visitor.png'/><framelist><frame w='64' h='96'/></framelist>"
        "<timeline><keyframe switchtotimeline='people/other.xml&lt;run&gt;'/></timeline></a>";
    TFile::AddMemoryFile("people/other.xml", xml.data(), unsigned(xml.size()));
    TFile::AddMemoryFile("people/start.xml", start.data(), unsigned(start.size()));
    const auto sprite = TAnimatedSprite::Create(0);
    sprite->SetTexture(TAnimatedTexture::Get("people/start"));
    sprite->Play("main");
    // The switch happens in the update that comes with drawing. The sprite must then hold the
    // other file's texture, or it would show that file's frame numbers on the wrong one.
    Draw([&] { sprite->Draw({}); });
    EXPECT_EQ(sprite->GetTexture()->GetName(), str("people/other.xml"));
    EXPECT_EQ(sprite->GetCurrentFrame(), 0);
    TFile::AddMemoryFile("people/other.xml", nullptr, 0);
    TFile::AddMemoryFile("people/start.xml", nullptr, 0);
}

// Sprites

namespace {

struct TDrawn {
    std::string name;
    TDrawSpec   spec;
};
// The log of the last Order call. It stays filled afterwards, so a test can also look at the
// specs.
std::vector<TDrawn> sDrawn;

// Draws nothing itself, but notes its name and the spec that reached it.
class TNotingSprite : public TSprite {
public:
    using TSprite::TSprite;
    static std::shared_ptr<TSprite> Make(int layer, const char* name) {
        auto sprite = std::make_shared<TNotingSprite>(layer);
        sprite->SetName(name);
        return sprite;
    }
    // Runs in the middle of the parent's walk through its children, which is where a change to the
    // tree is most delicate.
    std::function<void()> mWhileDrawn;

protected:
    void DrawSprite(const TDrawSpec& spec) override {
        sDrawn.push_back({GetName().to_string(), spec});
        if (mWhileDrawn) mWhileDrawn();
    }
};

// A depth of 0 draws the sprite alone, 1 adds its children, and -1 sets no limit. A space follows
// every name, the last one too.
std::string Order(TSprite& sprite, int depth = -1) {
    sDrawn.clear();
    sprite.Draw({}, depth);
    std::string names;
    for (const auto& drawn : sDrawn) names += drawn.name + " ";
    return names;
}

} // namespace

TEST(Sprite, DrawsByLayers) {
    const auto root = TNotingSprite::Make(0, "own");
    // Added out of order on purpose: negative layers come before the parent, the others after it,
    // and equal layers keep the order in which they were added.
    for (const auto& [layer, name] : {std::pair(3, "3"), {-1, "-1"}, {0, "0"}, {-2, "-2"}, {0, "0b"}})
        root->AddChild(TNotingSprite::Make(layer, name));
    // Its layer counts among its siblings only, so "deep" follows its parent "3" although 0 is
    // below 3.
    root->GetChildSprite("3")->AddChild(TNotingSprite::Make(0, "deep"));
    EXPECT_EQ(Order(*root), "-2 -1 own 0 0b 3 deep ");
    EXPECT_EQ(Order(*root, 1), "-2 -1 own 0 0b 3 ");
    EXPECT_EQ(Order(*root, 0), "own ");

    // A new layer takes effect at once and takes the whole subtree along.
    root->GetChildSprite("3")->SetLayer(-3);
    EXPECT_EQ(Order(*root), "3 deep -2 -1 own 0 0b ");
    root->GetChildSprite("3")->SetVisible(false);
    EXPECT_EQ(Order(*root), "-2 -1 own 0 0b ");
    // The root, its five children and "deep". The hidden sprites still count.
    EXPECT_EQ(TPlatform::GetConfig("current_sprite_count"), str("7"));
}

TEST(Sprite, ChildrenMayComeAndGoWhileTheyAreDrawn) {
    const auto root = TNotingSprite::Make(0, "own");
    const auto first = std::make_shared<TNotingSprite>(0);
    first->SetName("first");
    root->AddChild(first);
    root->AddChild(TNotingSprite::Make(1, "second"));
    root->AddChild(TNotingSprite::Make(2, "third"));
    // The sprite removes itself, a sibling whose turn has not come, and adds a new one. The walk
    // must skip "second" and still reach "new". The test's own pointer keeps the first sprite
    // alive meanwhile.
    first->mWhileDrawn = [&] {
        root->RemoveChild(first);
        root->RemoveChild(root->GetChildSprite("second"));
        root->AddChild(TNotingSprite::Make(5, "new"));
    };
    EXPECT_EQ(Order(*root), "own first third new ");
}

TEST(Sprite, HandsItsSpecDown) {
    const auto parent = TNotingSprite::Make(0, "parent"), child = TNotingSprite::Make(0, "child");
    parent->AddChild(child);
    parent->mSpec = TDrawSpec({100, 50}, 0.5f, 2, TDrawSpec::kFlipHorizontal | TDrawSpec::kFlipInPlace);
    parent->mSpec.tint = {1, 0, 0, 1};
    parent->mSpec.blendMode = 1;
    child->mSpec = TDrawSpec({10, 0}, 0.5f, 1, TDrawSpec::kFlipHorizontal);
    Order(*parent);
    // Entry 0 is the parent, 1 the child.
    const TDrawSpec& drawn = sDrawn.at(1).spec;
    // Two horizontal flips cancel out, and flipping in place concerns the parent alone.
    EXPECT_EQ(drawn.flags, 0u);
    // The parent's scale applies to the child's offset: 100 + 2 * 10.
    EXPECT_EQ(drawn.matrix.m[2].x, 120); // not mirrored
    EXPECT_EQ(drawn.alpha, 0.25f);
    // The parent's red tint is not handed down, whereas its opacity is multiplied and its blend
    // mode taken over.
    EXPECT_EQ(drawn.tint, (TColor{1, 1, 1, 1}));
    EXPECT_EQ(drawn.blendMode, 1);
}

TEST_F(Animation, SpritesComeFromLuaTables) {
    const auto make = [&](const char* table) {
        mScript.DoLuaString(str("style = ") + table);
        // The style is built on this table, so the holder has to stay until Init is through.
        const auto   holder = mScript.GetGlobalTable("style");
        TWindowStyle style(*holder);
        auto         sprite = TSprite::CreateFromId(TSprite::ClassId());
        sprite->Init(style);
        return sprite;
    };
    const auto place = [&](const char* table) {
        const TVec3 row = make(table)->mSpec.matrix.m[2];
        return TVec2(row.x, row.y);
    };
    EXPECT_EQ(place("{ x = 5, y = 6, scale = 2, rotate = 1 }"), TVec2(5, 6));
    // Width, height and offset. The position is the middle of that area, 10 + 100 / 2 and 20 + 50
    // / 2, and it overrides x.
    EXPECT_EQ(place("{ x = 5, geometry = '100x50+10+20' }"), TVec2(60, 45));
    EXPECT_EQ(place("{ geometry = '100' }"), TVec2(50, 0));
    // Taken as one hexadecimal width, 16, and not as 0 by 10, which would give (0, 5).
    EXPECT_EQ(place("{ geometry = '0x10' }"), TVec2(8, 0));
    // A matrix replaces the other placement entries, and its last two numbers are the position.
    EXPECT_EQ(place("{ matrix = { 2, 0, 0, 2, 30, 40 }, x = 1, scale = 9 }"), TVec2(30, 40));

    // The children's places are scaled with it: the first cake lands at y = 200 - 1.5 * 80 = 80,
    // the second at (250, 140).
    const auto stall = make("{ name = 'stall', x = 160, y = 200, scale = 1.5 }");
    stall->AddChild(make("{ image = 'pictures/cake', layer = -1, y = -80, scale = 0.8 }"));
    stall->AddChild(make("{ image = 'pictures/cake', x = 60, y = -40, scale = 0.4, rotate = 0.4, "
                         "tint = { 1, 0.6, 0.6, 1 } }"));
    stall->AddChild(
        make("{ image = 'pictures/cake', x = -60, y = -40, scale = 0.4, alpha = 0.5, flags = 1 }"));
    ExpectPicture(Draw([&] {
                      mRenderer->FillRect(TRect{0, 0, 320, 240}, {0.75f, 0.87f, 0.92f, 1});
                      stall->Draw({});
                  }),
                  "sprite_tree");
}
