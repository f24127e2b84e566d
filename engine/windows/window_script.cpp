/*
 * Runs the Lua side of the windows and sprites on one script. While its coroutine waits with
 * kReadyForCalls, functions and messages resume it directly; otherwise they queue up in
 * gCommandQueue and mMessages. When no coroutine is left, Animate starts the library's ServeRest
 * for what has queued up. Type names lead to the classes that Lua may create, and mSprites holds
 * the chain of sprites under construction, with the root at the bottom.
 */
#include "engine/windows/window_script.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/render/sprite.h"
#include "engine/script/bind.h"
#include "engine/script/window_style.h"
#include "engine/text/string_table.h"
#include "engine/windows/lua_message.h"
#include "engine/windows/window.h"
#include "engine/windows/window_manager.h"

namespace OV51 {

namespace {

// The included file has to be a string literal; the loader gets its length without the closing
// zero.
const char kScreenInit[] =
#include "engine/windows/screen_init.lua.h"
    ;

// What the library yields when it takes calls; no script can yield the same by chance.
const char kReadyForCalls = 0;

} // namespace

TWindowScript::TWindowScript(lua_State* state)
    : TScript(state)
    , mSprites{TSprite::Create(0)} {
    state = GetState();
    // The address is the mark, not the value. It has to be a global before the library runs.
    lua_pushlightuserdata(state, const_cast<char*>(&kReadyForCalls));
    lua_setglobal(state, "_kReadyForCalls");
    BindWindowFunctions();
    // Whichever of the two fails leaves its error text on the stack, which PopString takes. On
    // success the table that the library returns lies there instead.
    if (luaL_loadbuffer(state, kScreenInit, sizeof kScreenInit - 1, "=ScreenInit") ||
        lua_pcall(state, 0, 1, 0))
        qkWriteDbg(PopString());
    else
        mLibrary = std::make_unique<TLuaTable>(state);
    AddStandardTypes();
}

TWindowScript::~TWindowScript() = default;

// Types

void TWindowScript::AddWindowType(const str& typeName, TClassId classId) {
    mWindowTypes[typeName] = classId;
    // For "Button" this runs Button = _WindowConstructor('Button'), so the name must be one that
    // Lua can assign to.
    DoLuaString(typeName + " = _WindowConstructor('" + typeName + "')");
}

TWindow* TWindowScript::CreateWindow(const str& typeName) {
    const auto type = mWindowTypes.find(typeName);
    return type == mWindowTypes.end() ? nullptr : static_cast<TWindow*>(type->second());
}

// Running code

void TWindowScript::DoLuaStringIn(TWindow* parent, const str& text) {
    lua_State* state = GetState();
    luaL_checkstack(state, 4, nullptr);
    const int top = lua_gettop(state);
    if (CompileText(text) && mLibrary->PushValue(state, "InWindow")) {
        // The stack goes from text, InWindow to InWindow, text and then to InWindow, serial, text.
        // The call leaves one function, which RunFunction starts.
        lua_insert(state, -2);
        // A serial instead of a pointer, because the window may be gone by the time it is looked
        // up; 0 stands for no window.
        lua_pushnumber(state, parent ? parent->GetSerial() : 0);
        lua_insert(state, -2);
        lua_call(state, 2, 1);
        RunFunction(0, 0);
    }
    // Also clears what a failed compilation or lookup has left.
    lua_settop(state, top);
}

bool TWindowScript::IsReadyForCalls() const {
    // A coroutine that waits for something else has yielded another value and must not be resumed
    // with a call.
    if (!CoroutineWaiting()) return false;
    lua_State* thread = GetThread()->GetState();
    return lua_gettop(thread) > 0 && lua_touserdata(thread, 1) == &kReadyForCalls;
}

// Expects the function on top of the stack and takes it off in each case.
bool TWindowScript::InjectFunction() {
    lua_State* state = GetState();
    luaL_checkstack(state, 2, nullptr);
    if (IsReadyForCalls()) {
        // A resume with a message passes one value. Here nil takes that place and the function
        // comes second.
        lua_pushnil(state);
        lua_insert(state, -2);
        Resume(2);
        return true;
    }
    if (PushCommandQueue(state)) {
        lua_insert(state, -2);
        // Appends: with two entries waiting, the function becomes the third.
        lua_rawseti(state, -2, int(lua_objlen(state, -2)) + 1);
    }
    // Removes the queue, or the function itself when there is no queue to hold it.
    lua_pop(state, 1);
    return true;
}

// Leaves the table on the stack only when it returns true.
bool TWindowScript::PushCommandQueue(lua_State* state) {
    luaL_checkstack(state, 1, nullptr);
    lua_getglobal(state, "gCommandQueue");
    if (lua_istable(state, -1)) return true;
    lua_pop(state, 1);
    return false;
}

void TWindowScript::Wake() {
    if (IsPaused()) SetDelay(0, kFromFiring);
}

bool TWindowScript::Animate() {
    TScript::Animate();
    // A coroutine that is still going gets to the waiting work itself or leaves it for a later
    // turn.
    if (GetThread()) return true;
    lua_State* state = GetState();
    bool       isWaiting = !mMessages.empty();
    if (PushCommandQueue(state)) {
        isWaiting |= lua_objlen(state, -1) > 0;
        lua_pop(state, 1);
    }
    if (isWaiting && mLibrary->PushValue(state, "ServeRest")) StartCoroutine(state);
    // True even with nothing to do, so that the task stays for later calls.
    return true;
}

int TWindowScript::GetFlow() const {
    return GetThread() ? GetThread()->GetSerial() : 0;
}

// Messages

void TWindowScript::DeliverMessage(const TMessage& message) {
    if (IsReadyForCalls()) {
        PushMessage(GetState(), message);
        Resume(1);
    } else {
        // Kept until TakeMessage fetches it; Wake ends a pause so that this happens soon.
        mMessages.push_back(message);
        Wake();
    }
}

std::optional<TMessage> TWindowScript::TakeMessage() {
    if (mMessages.empty()) return std::nullopt;
    const TMessage message = mMessages.front();
    mMessages.pop_front();
    return message;
}

str TWindowScript::LookupString(const str& label) const {
    // "#Play" gives "Play" as it stands, without a lookup.
    if (label[0] == '#') return label.substr(1);
    const TWindowManager* manager = TWindowManager::GetInstance();
    if (label.empty() || !manager || !manager->IsStringTableEnabled()) return label;
    return TPlatform::GetInstance()->GetStringTable()->GetString(label);
}

// Assets

void TWindowScript::CloseRequested() {
    if (mMovie.IsPlaying()) mMovie.Stop();
}

void TWindowScript::Load(str script, str table) {
    // The same pair shares one loader, so loading it again makes no second one, and Unload drops
    // it for both.
    auto& loader = mLoaders[script + ":" + table];
    if (!loader) loader = std::make_unique<TAssetLoader>();
    loader->LoadSpec(script, table);
    loader->StartLoading();
}

void TWindowScript::Unload(str script, str table) {
    mLoaders.erase(script + ":" + table);
}

// Sprites

void TWindowScript::AddSpriteType(const str& typeName, TClassId classId) {
    mSpriteTypes[typeName] = classId;
    DoLuaString(typeName + " = _SpriteConstructor('" + typeName + "')");
}

// False means that nothing was put on mSprites, so PostCreateSprite may only follow a true.
bool TWindowScript::CreateSprite(TLuaTable* table) {
    const auto type = mSpriteTypes.find(table->GetString("typename"));
    const auto sprite = type == mSpriteTypes.end() ? nullptr : TSprite::CreateFromId(type->second);
    if (sprite) InitSprite(sprite, table);
    return sprite != nullptr;
}

void TWindowScript::InitSprite(const std::shared_ptr<TSprite>& sprite, TLuaTable* table) {
    if (!mSprites.empty()) mSprites.back()->AddChild(sprite);
    TWindowStyle style(*table);
    sprite->Init(style);
    // From here until its PostCreateSprite, new sprites become children of this one.
    mSprites.push_back(sprite);
}

void TWindowScript::PostCreateSprite(TLuaTable* table) {
    TWindowStyle style(*table);
    mSprites.back()->PostChildrenInit(style);
    // With root, A and B on the chain, finishing B leaves root and A. The root itself stays.
    if (mSprites.size() > 1) mSprites.pop_back();
}

void TWindowScript::RemoveSprite(str name) {
    if (const auto sprite = GetRootSprite()->GetChildSprite(name, 1)) GetRootSprite()->RemoveChild(sprite);
}

} // namespace OV51
