/*
 * Hosts a Lua state: it opens libraries, compiles and calls chunks, and drives one coroutine. The
 * registry holds the host under the address of kHostKey, so native code reached from any coroutine
 * finds it through FromState. Chunks and functions pass through Run, which offers them to a
 * waiting coroutine or hands them to Call, and which may start a coroutine from a function that
 * comes back. Resume and TLuaCallScope keep mRunning in step with the code that is running, and
 * GetState answers from it.
 */
#include "engine/script/script.h"

#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/script/bind.h"

namespace OV51 {

namespace {

// Their addresses are the registry's keys of the host and of the function that packs a call's arguments.
const char kHostKey = 0;
const char kCaptureKey = 0;

void PushKey(lua_State* state, const char& key) {
    lua_pushlightuserdata(state, const_cast<char*>(&key));
}

const char kLibrary[] =
#include "engine/script/host.lua.h"
    ;

int gLastThread = 0;

// Returns no value, so lua_pcall, which gets this as its handler, leaves nil instead of the error
// text. Report relies on that to avoid writing an error twice.
int Alert(lua_State* state) {
    qkWriteDbg(str::getFormatted("Lua error: %s", LuaToStr(state, 1)));
    return 0;
}

void DebugOut(const str&) {}

// Spreads a list into separate results: { 4, 5, 6 } comes back as three values. The table's
// absolute index is kept because -1 moves with each push.
int ToParams(lua_State* state) {
    luaL_checktype(state, -1, LUA_TTABLE);
    const int count = int(lua_objlen(state, -1));
    luaL_checkstack(state, count + 1, "too many parameters");
    const int table = lua_gettop(state);
    for (int i = 1; i <= count; ++i) lua_rawgeti(state, table, i);
    lua_remove(state, table);
    return count;
}

void OpenLibrary(lua_State* state, const char* name, lua_CFunction open) {
    lua_pushcfunction(state, open);
    lua_pushstring(state, name);
    lua_call(state, 1, 0);
}

} // namespace

const char* const TScript::mDefaultLuaPath =
    "?.lua;scripts/?.lua;../?.lua;../../?.lua;?;scripts/?;../?;../../?";

TScript::TScript(lua_State* state)
    : mState(state ? state : luaL_newstate())
    , mOwned(!state) {
    Pause();
    // A state that already has a host keeps it, so FromState goes on answering with the first one.
    if (!FromState(mState)) {
        PushKey(mState, kHostKey);
        lua_pushlightuserdata(mState, this);
        lua_rawset(mState, LUA_REGISTRYINDEX);
    }
    if (mOwned) {
        lua_pushlightuserdata(mState, this);
        lua_setglobal(mState, "_SCRIPT");
    }
    LuaInit();
    SetLuaPath(mDefaultLuaPath);
}

TScript::~TScript() {
    // These hold on to objects in the state, so they go before lua_close; as members they would
    // otherwise be destroyed only after it.
    mThread.reset();
    mDeferredTables.clear();
    *mAlive = false;
    if (mOwned) {
        lua_close(mState);
    } else if (FromState(mState) == this) {
        PushKey(mState, kHostKey);
        lua_pushnil(mState);
        lua_rawset(mState, LUA_REGISTRYINDEX);
    }
}

TScript* TScript::FromState(lua_State* state) {
    luaL_checkstack(state, 1, nullptr);
    PushKey(state, kHostKey);
    lua_rawget(state, LUA_REGISTRYINDEX);
    auto* script = static_cast<TScript*>(lua_touserdata(state, -1));
    lua_pop(state, 1);
    return script;
}

void TScript::LuaInit() {
    OpenLibrary(mState, "", luaopen_base);
    OpenLibrary(mState, LUA_LOADLIBNAME, luaopen_package);
    OpenLibrary(mState, LUA_TABLIBNAME, luaopen_table);
    OpenLibrary(mState, LUA_STRLIBNAME, luaopen_string);
    lua_register(mState, "_ALERT", ::OV51::Alert);
    BindLuaFunction(this, "DebugOut", DebugOut);
    BindLuaStateFunction(this, "toparams", ToParams);
    // Bound after luaopen_base, whose own loadfile would otherwise win.
    BindLuaStateMember(this, "loadfile", this, &TScript::LoadFile);
    // The key waits below the chunk, whose single result, the packing function, lands right above
    // it as lua_rawset needs.
    PushKey(mState, kCaptureKey);
    if (luaL_loadbuffer(mState, kLibrary, sizeof kLibrary - 1, "=host.lua") == 0) lua_call(mState, 0, 1);
    lua_rawset(mState, LUA_REGISTRYINDEX);
}

// Scripts lie among the engine's files, where Lua's own loadfile doesn't look.
int TScript::LoadFile(lua_State* state) {
    const str name = LuaToStr(state, 1);
    if (LoadScriptFile(state, name, mLuaPath)) return 1;
    lua_pushnil(state);
    lua_insert(state, -2);
    return 2;
}

void TScript::SetLuaPath(const str& path) {
    if (path == mLuaPath) return;
    // The path is kept twice: mLuaPath serves LoadScriptFile, package.path serves Lua's require.
    mLuaPath = path;
    lua_State* state = GetState();
    luaL_checkstack(state, 3, nullptr);
    lua_getglobal(state, LUA_LOADLIBNAME);
    if (lua_istable(state, -1)) {
        PushStr(state, path);
        lua_setfield(state, -2, "path");
    }
    lua_pop(state, 1);
}

// Code

void TScript::DoLuaString(const str& text, int length, int results) {
    lua_State* state = GetState();
    luaL_checkstack(state, results + 2, nullptr);
    const int top = lua_gettop(state);
    // With results wanted, the chunk runs at once and they stay on the stack; an error leaves one
    // value there instead. Otherwise one result is asked for all the same, to see whether it is a
    // function to start as the coroutine, and the stack is put back.
    if (CompileText(text, length) && (results > 0 ? Run(0, results, false) : Run(0, 1, true)) != 0)
        Report(state, text, "running");
    if (results <= 0) lua_settop(state, top);
}

bool TScript::CompileText(const str& text, int length) {
    lua_State* state = GetState();
    luaL_checkstack(state, 1, nullptr);
    const size_t size = size_t(length < 0 ? text.bytes() : std::min(length, text.bytes()));
    if (luaL_loadbuffer(state, text.get_utf8(), size, text.get_utf8()) == 0) return true;
    Report(state, text, "parsing");
    return false;
}

// The error on top of the stack stays there. One that _ALERT has already written is no text any more.
void TScript::Report(lua_State* state, const str& text, const char* stage) {
    if (lua_type(state, -1) != LUA_TSTRING) return;
    luaL_checkstack(state, 3, nullptr);
    const int top = lua_gettop(state);
    const str message = str::getFormatted("Lua Error: %s\n\twhen %s", LuaToStr(state, -1), stage);
    qkWriteDbg(str::getFormatted("DoLuaString %s %s", message, text));
    lua_getglobal(state, "LuaErrorMessage");
    if (!lua_isnil(state, -1)) {
        PushStr(state, message);
        // Call and not Run: the hook must not be offered to the coroutine, nor drop the deferred
        // tables.
        Call(state, 1, 0);
    }
    lua_settop(state, top);
}

bool TScript::RunScript(const str& name) {
    // Only a name that TFile finds itself gets through; the templates of mLuaPath don't help here.
    if (name.empty() || !TFile::Exists(TAsset::BaseName(name))) return false;
    lua_State* state = GetState();
    luaL_checkstack(state, 4, nullptr);
    const int top = lua_gettop(state);
    if (!LoadScriptFile(state, name, mLuaPath)) {
        Alert(state);
        return false;
    }
    const int error = Run(0, 1, true);
    lua_settop(state, top);
    if (error) qkWriteDbg(str::getFormatted("Failed to run script %s: %d", name, error));
    return !error;
}

int TScript::RunFunction(int arguments, int results) {
    // With one result asked for, 0 can come back with nothing on the stack: the call was handed to
    // the waiting coroutine, or its result was a function and became the coroutine.
    return Run(arguments, results, results == 1);
}

int TScript::Run(int arguments, int results, bool mayBecomeCoroutine) {
    CleanTables();
    lua_State* state = GetState();
    if ((results == 0 || mayBecomeCoroutine) && CoroutineWaiting()) {
        if (Defer(state, arguments)) return 0;
        arguments = 0; // declined, and packed already
    }
    const int error = Call(state, arguments, results);
    if (error && results > 1)
        qkWriteDbg(str::getFormatted(
            "TScript::RunFunction failure. Too many return results? (%d, FAILURE CODE %d)", results, error));
    if (error && results == 0) lua_pop(state, 1);
    if (!error && mayBecomeCoroutine && !CoroutineWaiting() && lua_isfunction(state, -1))
        StartCoroutine(state);
    return error;
}

int TScript::Call(lua_State* state, int arguments, int results) {
    // The index of the function, where the handler slips in: with 5 values and 2 arguments it is
    // 3, and the function moves to 4. Once the handler is removed, the results start where the
    // function was.
    const int handler = lua_gettop(state) - arguments;
    luaL_checkstack(state, 2, nullptr);
    lua_getglobal(state, "_ALERT");
    lua_insert(state, handler);
    // Lua can't yield across this lua_pcall, so CanYield says no while the count is above 0.
    ++mNativeCalls;
    const int error = lua_pcall(state, arguments, results, handler);
    --mNativeCalls;
    lua_remove(state, handler);
    return error;
}

// Offers the call to the waiting coroutine as a function without arguments.
bool TScript::Defer(lua_State* state, int arguments) {
    luaL_checkstack(state, 2, nullptr);
    if (arguments > 0) {
        PushKey(state, kCaptureKey);
        lua_rawget(state, LUA_REGISTRYINDEX);
        // Puts the packer beneath the function and its arguments: with 2 arguments those fill -4
        // to -2, so it goes to -4. The call then turns all of them into one function.
        lua_insert(state, -arguments - 2);
        lua_call(state, arguments + 1, 1);
    }
    // InjectFunction takes this copy; if it declines, the original is still there for Run to call.
    lua_pushvalue(state, -1);
    if (!InjectFunction()) return false;
    lua_pop(state, 1);
    return true;
}

void TScript::Alert(lua_State* state) {
    luaL_checkstack(state, 2, nullptr);
    lua_getglobal(state, "_ALERT");
    lua_insert(state, -2);
    if (lua_pcall(state, 1, 0, 0) != 0) lua_pop(state, 1);
}

// The coroutine

bool TScript::CoroutineWaiting() const {
    // A coroutine in mReplaced is still executing, so its successor doesn't count as waiting until
    // that one is gone.
    return mThread && mThread->IsSuspended() && mReplaced.empty();
}

bool TScript::CanYield() const {
    return mNativeCalls == 0 && mThread && (mThread->IsRunning() || !mReplaced.empty());
}

bool TScript::InjectFunction() {
    lua_pop(GetState(), 1);
    return false;
}

std::unique_ptr<TLuaThread> TScript::NewThread() {
    lua_State* state = GetState();
    luaL_checkstack(state, 1, nullptr);
    lua_newthread(state);
    return std::make_unique<TLuaThread>(state);
}

void TScript::StartCoroutine(lua_State* state) {
    if (IsPaused()) SetDelay(0, kFromFiring);
    // Whoever starts its own successor still runs: it goes once its resume returns.
    if (mThread && mThread->IsRunning()) mReplaced.push_back(std::move(mThread));
    mThread = NewThread();
    lua_xmove(state, mThread->GetState(), 1);
    Resume(0);
}

int TScript::Resume(int arguments) {
    CleanTables();
    lua_State*  from = GetState();
    TLuaThread* thread = mThread.get();
    if (!thread || thread->IsRunning()) {
        lua_pop(from, arguments);
        return thread ? LUA_YIELD : 0;
    }
    lua_State* state = thread->GetState();
    // A fresh coroutine isn't suspended yet, so the function it is to run stays on its stack.
    if (thread->IsSuspended()) lua_settop(state, 0); // what the last yield passed out
    luaL_checkstack(state, arguments, nullptr);
    lua_xmove(from, state, arguments);

    // Native calls outside the coroutine don't stand between it and its resume, so the count
    // starts at 0 inside and is restored afterwards.
    const int nativeCalls = std::exchange(mNativeCalls, 0);
    mRunning.push_back(state);
    const int result = thread->Resume(arguments);
    mRunning.pop_back();
    mNativeCalls = nativeCalls;

    if (result > LUA_YIELD) {
        // A coroutine that ran out of stack could not even report that.
        luaL_checkstack(from, 1, nullptr);
        lua_xmove(state, from, 1);
        Alert(from);
    }
    // The coroutine started a successor meanwhile, and mReplaced has kept it alive up to here. It
    // is dropped even if it only yielded.
    if (thread != mThread.get())
        std::erase_if(mReplaced, [&](const auto& replaced) { return replaced.get() == thread; });
    else if (result != LUA_YIELD)
        mThread.reset();
    return result;
}

bool TScript::Animate() {
    Resume(0);
    if (!mThread) Pause();
    return true;
}

// mThread reads the top of the stack before mAnchor takes it, which rests on their order of
// declaration in the class.
TLuaThread::TLuaThread(lua_State* state)
    : mSerial(++gLastThread)
    , mThread(lua_tothread(state, -1))
    , mAnchor(state) {}

int TLuaThread::Resume(int arguments) {
    // lua_status gives 0 for a running coroutine and a fresh one alike; this flag tells them
    // apart.
    mRunning = true;
    const int result = lua_resume(mThread, arguments);
    mRunning = false;
    return result;
}

// Stack and globals

str TScript::PopString() {
    lua_State* state = GetState();
    return TakeValue(state, lua_gettop(state) > 0, LuaToStr, str());
}

TColor TScript::PopColor() {
    lua_State* state = GetState();
    return TakeColor(state, lua_gettop(state) > 0, TColor());
}

bool TScript::PopBool() {
    lua_State* state = GetState();
    return TakeValue(state, lua_gettop(state) > 0, LuaToBool, false);
}

lua_State* TScript::PushGlobal(const str& name) {
    lua_State* state = GetState();
    luaL_checkstack(state, 3, nullptr);
    lua_getglobal(state, name.get_utf8());
    return state;
}

std::unique_ptr<TLuaFunction> TScript::GetGlobalFunction(const str& name) {
    return TakeHolder<TLuaFunction>(PushGlobal(name), true, LUA_TFUNCTION);
}

std::unique_ptr<TLuaTable> TScript::GetGlobalTable(const str& name) {
    return TakeHolder<TLuaTable>(PushGlobal(name), true, LUA_TTABLE);
}

double TScript::GetGlobalNumber(const str& name) {
    return TakeValue(PushGlobal(name), true, LuaToNumber, 0.0);
}

void TScript::SetGlobalString(const str& name, const str& value) {
    lua_State* state = GetState();
    luaL_checkstack(state, 1, nullptr);
    PushStr(state, value);
    lua_setglobal(state, name.get_utf8());
}

void TScript::DeferDeleteTable(TLuaTable* table) {
    // Ownership passes to the host; the pointer is good only until the next Run, Resume or
    // CleanTables.
    mDeferredTables.emplace_back(table);
}

void TScript::CleanTables() {
    mDeferredTables.clear();
}

TLuaCallScope::TLuaCallScope(lua_State* state)
    : mScript(TScript::FromState(state)) {
    // Calls nest, so the last entry is this scope's own when the destructor removes it.
    if (mScript) mScript->mRunning.push_back(state);
}

TLuaCallScope::~TLuaCallScope() {
    if (mScript) mScript->mRunning.pop_back();
}

} // namespace OV51
