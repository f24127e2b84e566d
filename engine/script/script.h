#pragma once

#include "engine/core/anim_task.h"
#include "engine/core/color.h"
#include "engine/core/str.h"
#include "engine/script/lua_object.h"
#include "engine/script/script_code.h"

#include <memory>
#include <vector>

namespace OV51 {

class TLuaTable;
class TLuaThread;

// A Lua host: a state with the engine's libraries, and at most one coroutine, which it resumes on every update
// pass as a task. A text or a file whose chunk returns a function starts that function as the coroutine.
//
// Scripts never throw at their callers: an error is written as a line and answered with false or a code. Native
// functions are offered to Lua with bind.h. Whoever makes a script owns it, or gives it to a task list. Main
// thread only.
class TScript : public TAnimTask {
public:
    explicit TScript(lua_State* state = nullptr); // null: a state of its own, closed at the end
    ~TScript() override;
    TScript(const TScript&) = delete;
    TScript& operator=(const TScript&) = delete;

    static TScript* FromState(lua_State* state); // the host of a state or of any coroutine in it; may be null

    // Running code
    void DoLuaString(const str& text, int length = -1, int results = 0); // length in bytes, -1: all of it
    bool RunScript(const str& name);                                     // false when missing or broken
    int  RunFunction(int arguments, int results); // on GetState(); 0 or Lua's error code
    void SetLuaPath(const str& path);

    // The coroutine. While it waits, what native code runs is offered to it first: InjectFunction takes the
    // function on top of GetState() and answers whether the coroutine will run it. This one declines.
    bool         CoroutineWaiting() const;
    bool         CanYield() const; // asked by a bound function: no other native call stands in between
    virtual bool InjectFunction();
    virtual int  Resume(int arguments); // taken from GetState(); 0 finished, 1 yielded, above: an error
    bool         Animate() override;

    // The stack of the code that is running now; a bound function finds its caller's here.
    lua_State* GetState() const { return mRunning.empty() ? mState : mRunning.back(); }
    lua_State* GetMainState() const { return mState; }
    str        PopString();
    TColor     PopColor();
    bool       PopBool();

    // Globals; null when the name holds something else
    std::unique_ptr<TLuaFunction> GetGlobalFunction(const str& name);
    std::unique_ptr<TLuaTable>    GetGlobalTable(const str& name);
    double                        GetGlobalNumber(const str& name);
    void                          SetGlobalString(const str& name, const str& value);

    // Keeps a table that native code got from a bound call until the next run or resume.
    void DeferDeleteTable(TLuaTable* table);
    void CleanTables();

    std::shared_ptr<const bool> GetAlive() const { return mAlive; } // turns false when the script goes

    static const char* const mDefaultLuaPath;

protected:
    TLuaThread*                 GetThread() const { return mThread.get(); }
    std::unique_ptr<TLuaThread> NewThread();
    void StartCoroutine(lua_State* state); // the function on top, up to its first yield
    bool CompileText(const str& text,
                     int        length = -1); // pushes its function; false: reported, pushes the error

private:
    friend class TLuaCallScope;

    void       LuaInit();
    int        LoadFile(lua_State* state);
    lua_State* PushGlobal(const str& name);
    int        Run(int arguments, int results, bool mayBecomeCoroutine);
    int        Call(lua_State* state, int arguments, int results);
    bool       Defer(lua_State* state, int arguments);
    void       Report(lua_State* state, const str& text, const char* stage);
    void       Alert(lua_State* state);

    lua_State*                               mState;
    bool                                     mOwned;
    std::shared_ptr<bool>                    mAlive = std::make_shared<bool>(true);
    std::unique_ptr<TLuaThread>              mThread;
    std::vector<std::unique_ptr<TLuaThread>> mReplaced;        // started their successor and still run
    std::vector<lua_State*>                  mRunning;         // the innermost last
    int                                      mNativeCalls = 0; // between the running code and its coroutine
    std::vector<std::unique_ptr<TLuaTable>>  mDeferredTables;
    str                                      mLuaPath;
};

// One coroutine, kept from Lua's collector for as long as this lives.
class TLuaThread {
public:
    explicit TLuaThread(lua_State* state); // takes the thread on top of the stack

    int        Resume(int arguments); // taken from its own stack
    bool       IsRunning() const { return mRunning; }
    bool       IsSuspended() const { return !mRunning && lua_status(mThread) == LUA_YIELD; }
    lua_State* GetState() const { return mThread; }
    int        GetSerial() const { return mSerial; } // its own among all coroutines

private:
    const int         mSerial;
    lua_State*        mThread;
    TLuaObjectWrapper mAnchor;
    bool              mRunning = false;
};

// Tells a host which of its states runs native code. Made by the dispatchers of bind.h around each call.
class TLuaCallScope {
public:
    explicit TLuaCallScope(lua_State* state);
    ~TLuaCallScope();
    TLuaCallScope(const TLuaCallScope&) = delete;
    TLuaCallScope& operator=(const TLuaCallScope&) = delete;

private:
    TScript* mScript;
};

} // namespace OV51
