#pragma once

#include "engine/core/event.h"
#include "engine/files/asset_manager.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/mvec_font.h"
#include "engine/text/string_table.h"
#include "engine/windows/screen.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "tests/support/gl_test.h"
#include "tests/support/temp_folder.h"

namespace OV51 {

struct TTestRoot;

// A window system with its screens' host. Scripts come as texts: AddScript names them.
class TScreenTest : public TDrawingTest {
protected:
    explicit TScreenTest(int width = 320, int height = 240);
    ~TScreenTest() override;

    void        AddScript(const std::string& name, const std::string& text);
    void        Start(const std::string& mainLoop); // the body of the first coroutine
    void        Frame(int count = 1);               // updates as the frame loop does
    void        Run(const str& text) { mScript->DoLuaString(text); }
    std::string Eval(const str& expression); // as text

    void     Send(int type, int x, int y);
    void     Tap(int x, int y);                      // down and up
    void     Tap(const str& window);                 // in its middle
    void     Type(int key, bool isCharacter = true); // as the keyboard on the screen does
    TWindow* Find(const str& name);                  // in the top screen

    TTempFolder                mFolder;
    std::unique_ptr<TTestRoot> mRoot;
    TAssetManager              mAssets;
    TStringTable               mStrings;
    TFontData                  mFonts;
    TQkMiniVecDraw             mGlyphs;
    TWindowManager             mManager;
    TWindowScript*             mScript;
};

} // namespace OV51
