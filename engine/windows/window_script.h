#pragma once

#include "engine/core/class_registry.h"
#include "engine/script/asset_loader.h"
#include "engine/script/script.h"
#include "engine/windows/flash_host.h"
#include "engine/windows/message.h"

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace OV51 {

class TSprite;
class TWindow;

// The Lua host of all screens. screen_init.lua is their library and tells how screens are written; the native
// functions that scripts and library call stand in windows_lua.cpp.
//
// The screens' flow is one coroutine. While the library waits in it, whatever native code runs through
// DoLuaString is handed to it at once and has taken effect when the call returns; what the text itself waits for,
// such as a dialog, the caller doesn't. Only while a script waits by a yield of its own do texts queue up.
class TWindowScript : public TScript {
public:
    explicit TWindowScript(lua_State* state = nullptr);
    ~TWindowScript() override;

    void     AddWindowType(const str& typeName, TClassId classId); // TypeName{...} in Lua
    void     AddSpriteType(const str& typeName, TClassId classId);
    TWindow* CreateWindow(const str& typeName); // null for an unknown type; the caller owns it

    void DoLuaStringIn(TWindow* parent, const str& text); // new windows go into that one
    str  LookupString(const str& label) const;            // "#text" stands for itself
    void CloseRequested();                                // the player closes the program

    // Messages that no window has taken, for whichever screen waits
    void                    DeliverMessage(const TMessage& message);
    std::optional<TMessage> TakeMessage();

    // Groups of assets, by list and table
    void Load(str script, str table);
    void Unload(str script, str table);

    // Sprites made by scripts hang below one root.
    bool                            CreateSprite(TLuaTable* table); // false for an unknown type
    void                            InitSprite(const std::shared_ptr<TSprite>& sprite, TLuaTable* table);
    void                            PostCreateSprite(TLuaTable* table);
    void                            RemoveSprite(str name);
    const std::shared_ptr<TSprite>& GetRootSprite() const { return mSprites.front(); }

    bool InjectFunction() override;
    bool Ready(ETaskContext) override { return TScript::Ready(kUpdate); } // before the drawing as well
    bool Animate() override;
    void Wake();          // runs what the command queue holds, though no coroutine does
    int  GetFlow() const; // tells the coroutine from its successors

private:
    bool IsReadyForCalls() const;
    bool PushCommandQueue(lua_State* state);

    // windows_lua.cpp
    void BindWindowFunctions();
    void AddStandardTypes();

    std::map<str, TClassId>                      mWindowTypes, mSpriteTypes;
    std::map<str, std::unique_ptr<TAssetLoader>> mLoaders;
    std::vector<std::shared_ptr<TSprite>>        mSprites;  // under construction, the root first
    std::deque<TMessage>                         mMessages; // came while nobody waited
    std::unique_ptr<TLuaTable>                   mLibrary;
    TFlashHost                                   mMovie{str()};
};

} // namespace OV51
