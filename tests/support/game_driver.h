#pragma once

#include "engine/app/app_delegate.h"
#include "engine/platform/run_loop.h"
#include "tests/support/gl_test.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

// Plays the real program in this process: a bundle, off screen, with a clock that only the driver moves.
//
//   TGameDriver game(TestsFolder() + "/bundle");
//   game.RunFrames(30);
//   game.Tap(512, 400);
//   game.Drag(100, 100, 400, 300);
//   game.SavePicture("/tmp/menu.png");
//
// The player's data lie in a folder of the driver's own, which dies with it; give one to keep them from one run to
// the next. One driver at a time.
class TGameDriver {
public:
    struct TOptions {
        std::vector<std::string> arguments = {};  // of the program
        std::string              dataFolder = {}; // empty: a new one
        int                      msPerFrame = 20;
        bool                     fast = false; // loads no pictures and hardly draws: nothing can be captured
        // Hears how many milliseconds each frame took, to the last pixel.
        std::function<void(double)> onFrame = nullptr;
    };

    explicit TGameDriver(const std::string& bundle);
    TGameDriver(const std::string& bundle, TOptions options);
    ~TGameDriver();
    TGameDriver(const TGameDriver&) = delete;
    TGameDriver& operator=(const TGameDriver&) = delete;

    void RunFrames(int count = 1);
    void RunSeconds(double seconds);
    // Both false: it was not, in that time
    bool RunUntil(const std::function<bool()>& reached, double seconds = 30);
    bool RunUntilOn(const std::string& screen, double seconds = 30);
    bool IsRunning() const;
    int  Quit(); // in order, as when the window closes; the exit code

    static bool IsOn(const std::string& screen); // it is the topmost one

    // Fingers, in game coordinates. Tap and Drag end with the frame in which the finger has gone.
    void Press(int x, int y, int finger = 0);
    void Move(int x, int y, int finger = 0);
    void Release(int finger = 0);
    void Tap(int x, int y);
    void Drag(int fromX, int fromY, int toX, int toY, int frames = 10);

    void Type(const std::string& text); // "\n" is the enter key, "\b" deletes, "\x1b" is escape
    void SetActive(bool active);        // as when the player turns to another window and back

    void LoadConfig(); // all at once, for tests that need no loading screen

    // Lua in the screens' script. Ask gives the text of an expression's value: "nil" when there is none.
    void        RunLua(const std::string& text);
    std::string AskLua(const std::string& expression);

    TImage Capture();                           // runs one frame and gives its picture
    bool   SavePicture(const std::string& png); // the same, into a file

private:
    struct TFinger {
        int x, y;
    };
    void Touch(int finger, OV51::TEvent::EPhase phase, int x, int y);

    TOptions                            mOptions;
    std::filesystem::path               mFolderBefore;
    bool                                mOwnsData;
    std::unique_ptr<OV51::TAppDelegate> mDelegate;
    std::unique_ptr<OV51::TRunLoop>     mLoop;
    std::map<int, TFinger>              mFingers;
    int                                 mExitCode = 0;
};
