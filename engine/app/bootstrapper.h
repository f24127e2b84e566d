#pragma once

namespace OV51 {

class TAssetManager;
class TPlatform;
class TPlatformData;
class TSoundManager;
class TStringTable;
class TWindowManager;

// Makes the engine's services in the order in which they need one another, and takes them down again. Once the
// root object exists it owns the others. Each step is an operation of its own, so that a test can put another
// in its place.
class TBootstrapper {
public:
    TBootstrapper() = default;
    virtual ~TBootstrapper() = default;
    TBootstrapper(const TBootstrapper&) = delete;
    TBootstrapper& operator=(const TBootstrapper&) = delete;

    void AssembleServices();
    void DestroyServices(); // what there is of them

    TPlatformData* GetPlatformData() const { return mPlatformData; }

    virtual bool CreateDisplay();
    virtual void DestroyDisplay();
    virtual void PauseAllSounds(bool pause); // unless the system has paused them itself
    virtual void FreeCaches();               // what can be made again: the system is short of memory

protected:
    virtual TWindowManager* CreateWindowManager();
    virtual TAssetManager*  CreateAssetManager();
    virtual TStringTable*   CreateStringTable();
    virtual TPlatformData*  CreatePlatformData();
    virtual TPlatform*      CreatePlatform();
    virtual void            SetGameStateDirectories();
    virtual void            CreateMetricsManager();
    virtual void            ReadAnalyticsDescriptors();
    virtual TSoundManager*  CreateSoundManager();
    virtual void            CreateRenderer();
    virtual void            DestroyPlatform(); // and with it all that it owns

    TWindowManager* mWindowManager = nullptr;
    TAssetManager*  mAssetManager = nullptr;
    TStringTable*   mStringTable = nullptr;
    TPlatformData*  mPlatformData = nullptr;
    TPlatform*      mPlatform = nullptr;
    TSoundManager*  mSoundManager = nullptr;
};

} // namespace OV51
