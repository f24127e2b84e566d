/*
 * Drives a window manager, its Lua script and the task list by hand, so that tests take the place
 * of the frame loop. Time comes from sNow, which moves only in Frame, and touches and keys go
 * straight to the manager between frames. The constructor joins the parts, and the destructor ends
 * the tasks before the members they may use are gone.
 */
#include "tests/windows/screen_test.h"

#include "engine/core/system.h"
#include "tests/support/test_root.h"

namespace OV51 {

static uint32_t sNow = 0;

void TPlatform::OpenBrowser(const str& url) {
    SetConfig("opened", url);
}

TScreenTest::TScreenTest(int width, int height)
    : TDrawingTest(width, height)
    , mRoot(std::make_unique<TTestRoot>()) {
    // sNow is not set back, so the clock runs on from one test to the next.
    qkSetTimeSource([] { return sNow; });
    mRoot->mData.mStringTable = &mStrings;
    mRoot->mData.mScript = mScript = new TWindowScript;
    mManager.AttachWindowScript(mScript);
    mManager.SetScreen(new TScreen);
}

TScreenTest::~TScreenTest() {
    mManager.BeginShutdown();
    mRoot->mData.mTaskList.DestroyAll();
    qkSetTimeSource(nullptr);
}

void TScreenTest::AddScript(const std::string& name, const std::string& text) {
    mFolder.Write("assets/" + name, text);
    TFile::ScanForResources();
}

void TScreenTest::Start(const std::string& mainLoop) {
    Run(str("return function() " + mainLoop + " end"));
}

void TScreenTest::Frame(int count) {
    for (; count > 0; --count) {
        // The same step as the 0.016 seconds given to Update below.
        sNow += 16;
        mRoot->mData.mTaskList.DoAll(TTask::kUpdate);
        mManager.Update(0.016f);
    }
}

std::string TScreenTest::Eval(const str& expression) {
    // One result is asked for and popped as text; tostring makes an unset global read nil.
    mScript->DoLuaString("return tostring(" + expression + ")", -1, 1);
    return mScript->PopString().to_string();
}

void TScreenTest::Send(int type, int x, int y) {
    TEvent event;
    event.type = type;
    event.point = {x, y};
    mManager.HandleEvent(&event);
}

void TScreenTest::Tap(int x, int y) {
    Send(TEvent::kMouseDown, x, y);
    Send(TEvent::kMouseUp, x, y);
}

void TScreenTest::Tap(const str& name) {
    TWindow* window = Find(name);
    ASSERT_TRUE(window) << name.get_utf8();
    const TRect area = window->GetDeviceWindowRect();
    Tap((area.left + area.right) / 2, (area.top + area.bottom) / 2);
}

void TScreenTest::Type(int key, bool isCharacter) {
    TEvent event;
    event.value = key;
    for (int type : {TEvent::kKeyDown, TEvent::kChar, TEvent::kKeyUp}) {
        event.type = type;
        // Keys without a character, such as escape, send only down and up.
        if (type != TEvent::kChar || isCharacter) mManager.HandleEvent(&event);
    }
}

TWindow* TScreenTest::Find(const str& name) {
    return mManager.GetTopModalWindow()->GetChildWindow(name);
}

} // namespace OV51
