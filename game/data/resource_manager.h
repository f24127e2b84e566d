#pragma once

#include "engine/core/singleton.h"
#include "engine/core/task.h"
#include "engine/render/animated_texture.h"
#include "engine/script/lua_bindings.h"
#include "game/data/bezier_function_set.h"
#include "game/data/enums.h"
#include "game/data/ini.h"

#include <deque>
#include <map>
#include <memory>
#include <vector>

class TBezierFunctionUnion;
class TiXmlDocument;

// The game's configuration, curves and pictures by name. In every name "{world}" stands for the folder of the world
// that is being played, at the time of the call.
//
// Configuration is read ahead: a file that was not is null to its callers, who use that to probe for optional ones. The
// program starts without any (mReloadPending); "scripts/start_loader.lua" then calls StartConfigPreload(), after which
// everything under "config/" is read, a little in each frame, and draws GetConfigPreloadProgress(), 0 to 1.
//
// What it hands out stays valid until the manager ends, also over a reload.
class TResourceManager : public Singleton<TResourceManager> {
public:
    TResourceManager();
    ~TResourceManager();

    TiXmlDocument*            GetXml(const OV51::str& path);
    TIni*                     GetIni(const OV51::str& path);
    const TBezierFunctionSet* GetBSet(const OV51::str& path);
    TBezierFunctionUnion*     GetBezierUnion(const OV51::str& path); // a new one, the caller's; never null

    // Pictures; flush: first read all configuration that still waits. "" gives an empty one.
    std::shared_ptr<OV51::TTexture>         GetTexture(const OV51::str& name, bool flush = false);
    std::shared_ptr<OV51::TAnimatedTexture> GetAnimTexture(const OV51::str& name,
                                                           bool             flush = false);         // or null
    std::shared_ptr<OV51::TTexture>         GetMenuSceneTexture(const OV51::str& name); // knows no "{world}"
    std::shared_ptr<OV51::TTexture>         GetCursor(const OV51::str& name);
    // The animation of that name or, without one, the picture
    std::shared_ptr<OV51::TTexture> GetAnyTexture(const OV51::str& name);

    void PreloadTexture(const OV51::str& name); // in a frame to come, so that nobody waits for it later
    void ReleaseUnusedTextures();               // also happens when another world begins

    void StartPreload();
    // Reads every cached file again; then select the level again, its elements are the old ones
    void  ReloadConfig();
    void  LoadAll(); // what still waits, at once
    float GetProgress() const;

    static void      SetWorld(eWorld world) { mWorld = world; } // the progress tells it, with each level
    static OV51::str ReplaceWorld(const OV51::str& name);

    bool mReloadPending = true; // nothing is configured yet
    bool mConfigLoaded = false;

private:
    class TPreloadTask;

    void                            LoadFile(const OV51::str& path);
    void                            LoadSome();        // for a few milliseconds
    bool                            LoadNextTexture(); // false: none waits
    std::shared_ptr<OV51::TTexture> FindTexture(const OV51::str& name, bool animated);

    static inline eWorld mWorld = kWorldPirateShip;

    std::map<OV51::str, std::unique_ptr<TiXmlDocument>>      mXml;
    std::map<OV51::str, std::unique_ptr<TIni>>               mIni;
    std::map<OV51::str, std::unique_ptr<TBezierFunctionSet>> mCurves;
    std::vector<std::unique_ptr<TiXmlDocument>>              mOldXml; // levels may still point into them
    std::deque<OV51::str>                                    mQueue;
    size_t                                                   mQueued = 0;
    std::deque<OV51::str>                                    mTextureQueue;
    OV51::TTaskHandle<TPreloadTask>                          mTask, mTextureTask;

    std::map<std::pair<OV51::str, bool>, std::shared_ptr<OV51::TTexture>>
              mTextures; // missing ones too, as null
    OV51::str mTextureWorld;

    OV51::TLuaBindings mLua;
};
