#include "tests/support/game_driver.h"

#include "engine/app/exec.h"
#include "engine/core/system.h"
#include "engine/platform/bundle.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/script/script.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/entry.h"

#include <GLES/gl.h>
#include <chrono>
#include <cstdlib>
#include <malloc.h>

using namespace OV51;

namespace fs = std::filesystem;

static uint32_t sNow = 0;
static bool     sFast = false;

// Animations move on as they are drawn, so a fast game does draw, but throws away every triangle.
class TDrivenGame : public TQuillaGame {
    void OrvandelDraw() override {
        constexpr int kFramesPerDrawing = 8;
        if (!sFast) return TQuillaGame::OrvandelDraw();
        if (++mFrames % kFramesPerDrawing) return;
        glEnable(GL_CULL_FACE);
        glCullFace(GL_FRONT_AND_BACK);
        TQuillaGame::OrvandelDraw();
        glDisable(GL_CULL_FACE);
    }

    int mFrames = 0;
};

TGameDriver::TGameDriver(const std::string& bundle)
    : TGameDriver(bundle, TOptions()) {}

TGameDriver::TGameDriver(const std::string& bundle, TOptions options)
    : mOptions(std::move(options))
    , mFolderBefore(fs::current_path())
    , mOwnsData(mOptions.dataFolder.empty()) {
    if (mOwnsData) {
        std::string folder = (fs::temp_directory_path() / "player-XXXXXX").string();
        mOptions.dataFolder = mkdtemp(folder.data());
    }
    const std::string data = fs::absolute(mOptions.dataFolder);
    setenv("XDG_DATA_HOME", (data + "/data").c_str(), 1);
    setenv("XDG_CACHE_HOME", (data + "/cache").c_str(), 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 0);
    unsetenv("XDG_RUNTIME_DIR"); // the player's desktop is none of ours
    qkSetTimeSource([] { return sNow; });

    sFast = mOptions.fast;
    KeepPictures(!sFast);
    if (sFast) { // The software renderer need not wait for threads, nor give its memory back after each frame.
        constexpr int kKept = 64 << 20;
        setenv("LP_NUM_THREADS", "0", 0);
        mallopt(M_TOP_PAD, kKept);
        mallopt(M_TRIM_THRESHOLD, 4 * kKept);
        mallopt(M_MMAP_THRESHOLD, kKept);
    }

    std::vector<std::string> arguments = {"quilla", "-assets=" + bundle};
    arguments.insert(arguments.end(), mOptions.arguments.begin(), mOptions.arguments.end());
    std::vector<char*> pointers;
    for (std::string& argument : arguments) pointers.push_back(argument.data());
    const int count = int(pointers.size());

    mDelegate = std::make_unique<TAppDelegate>([] { return std::make_unique<TDrivenGame>(); },
                                               ReadArguments(count, pointers.data()));
    mLoop = std::make_unique<TRunLoop>(*mDelegate);
    if (!TBundle::Choose(count, pointers.data())) {
        mDelegate->RequestExit(1);
        return;
    }
    qkOVInit();
    OrvandelInit();
    if (mLoop->Launch())
        RunFrames(5); // the services, the game, its first screen and the loading screen over it
}

TGameDriver::~TGameDriver() {
    Quit();
    qkSetTimeSource(nullptr);
    std::error_code ignored;
    fs::current_path(mFolderBefore, ignored);
    if (mOwnsData) fs::remove_all(mOptions.dataFolder, ignored);
}

int TGameDriver::Quit() {
    if (!mLoop) return mExitCode;
    mExitCode = mLoop->Terminate();
    mLoop.reset();
    mDelegate.reset();
    return mExitCode;
}

bool TGameDriver::IsRunning() const {
    return mDelegate && !mDelegate->IsExitRequested();
}

void TGameDriver::RunFrames(int count) {
    for (int i = 0; i < count && IsRunning(); ++i) {
        const auto start = std::chrono::steady_clock::now();
        sNow += uint32_t(std::max(mOptions.msPerFrame, mDelegate->GetMsUntilTick()));
        mLoop->DispatchEvents();
        if (IsRunning() && mDelegate->GetMsUntilTick() == 0) mDelegate->Tick();
        if (!mOptions.onFrame || !IsRunning()) continue;
        {
            const TGLContextScope context;
            glFinish();
        }
        mOptions.onFrame(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
}

void TGameDriver::RunSeconds(double seconds) {
    RunFrames(int(seconds * 1000 / mOptions.msPerFrame));
}

bool TGameDriver::RunUntil(const std::function<bool()>& reached, double seconds) {
    for (int left = int(seconds * 1000 / mOptions.msPerFrame); !reached(); --left) {
        if (left <= 0 || !IsRunning()) return false;
        RunFrames();
    }
    return true;
}

bool TGameDriver::IsOn(const std::string& screen) {
    const TWindowManager* windows = TWindowManager::GetInstance(); // null: the game has not started
    const TModalWindow*   top = windows ? windows->GetTopModalWindow() : nullptr;
    return top && top->GetName() == screen.c_str();
}

bool TGameDriver::RunUntilOn(const std::string& screen, double seconds) {
    return RunUntil([&] { return IsOn(screen); }, seconds);
}

void TGameDriver::Touch(int finger, TEvent::EPhase phase, int x, int y) {
    if (!IsRunning()) return;
    const TPlatform::TDisplayMode mode = TDisplay::GetInstance()->GetDisplayMode();
    TGLViewController*            controller = TGLViewController::GetInstance();
    // The window has the picture's size off screen; half a pixel keeps the share inside the pixel meant.
    controller->Touch({0, finger}, phase, (float(x) + 0.5f) / float(mode.deviceWidth),
                      (float(y) + 0.5f) / float(mode.deviceHeight));
    controller->Flush();
}

void TGameDriver::Press(int x, int y, int finger) {
    mFingers[finger] = {x, y};
    Touch(finger, TEvent::kBegan, x, y);
}

void TGameDriver::Move(int x, int y, int finger) {
    mFingers[finger] = {x, y};
    Touch(finger, TEvent::kMoved, x, y);
}

void TGameDriver::Release(int finger) {
    Touch(finger, TEvent::kEnded, mFingers[finger].x, mFingers[finger].y);
}

void TGameDriver::Tap(int x, int y) {
    Press(x, y);
    RunFrames();
    Release();
    RunFrames();
}

void TGameDriver::Drag(int fromX, int fromY, int toX, int toY, int frames) {
    Press(fromX, fromY);
    for (int i = 1; i <= frames; ++i) {
        RunFrames();
        Move(fromX + (toX - fromX) * i / frames, fromY + (toY - fromY) * i / frames);
    }
    RunFrames();
    Release();
    RunFrames();
}

void TGameDriver::Type(const std::string& text) {
    TKeyboardController keyboard([this](const TEvent& event) { mDelegate->SendEvent(event); });
    const str           typed = text;
    for (int i = 0; i < typed.length_u() && IsRunning(); ++i) {
        if (typed[i] == '\x1b')
            keyboard.PressKey(TEvent::kEscape, false);
        else
            keyboard.ReplaceText(typed[i] == '\b' ? str() : typed.substr(i, 1));
    }
    RunFrames();
}

void TGameDriver::SetActive(bool active) {
    if (active) {
        mDelegate->ApplicationDidBecomeActive();
    } else {
        mDelegate->ApplicationWillResignActive();
    }
}

void TGameDriver::LoadConfig() {
    const TGLContextScope context;
    TResourceManager::GetInstance()->StartPreload();
    TResourceManager::GetInstance()->LoadAll();
}

void TGameDriver::RunLua(const std::string& text) {
    if (!IsRunning()) return;
    const TGLContextScope context; // scripts load pictures, as they do inside a frame
    TPlatform::GetInstance()->GetScript()->DoLuaString(text);
}

std::string TGameDriver::AskLua(const std::string& expression) {
    if (!IsRunning()) return "";
    TScript* script = TPlatform::GetInstance()->GetScript();
    script->DoLuaString("return tostring(" + expression + ")", -1, 1);
    return script->PopString().to_string();
}

TImage TGameDriver::Capture() {
    if (!IsRunning() || sFast) return {};
    const TPlatform::TDisplayMode mode = TDisplay::GetInstance()->GetDisplayMode();
    const TGLContextScope         context;
    const auto picture = TTexture::Create(unsigned(mode.deviceWidth), unsigned(mode.deviceHeight), false,
                                          TTexture::kPlain, "");
    TRenderer::GetInstance()->SetCaptureTexture(picture);
    TWindowManager::GetInstance()->InvalidateScreen();
    RunFrames();
    return TImage::FromTexture(picture);
}

bool TGameDriver::SavePicture(const std::string& png) {
    const TImage image = Capture();
    return !image.pixels.empty() && image.SavePng(fs::absolute(png));
}
