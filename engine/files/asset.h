#pragma once

#include "engine/core/class_registry.h"
#include "engine/core/str.h"

#include <memory>

namespace OV51 {

// Anything that is loaded from a file and shared: textures, animations, sounds, compiled scripts. Held by
// shared pointers and made by its kind's factory (TTexture::Get and the like); the asset manager remembers it
// by name for as long as somebody holds it.
//
// A name may carry load flags behind a question mark: "ui/button?alpha,noqueue".
class TAsset : public std::enable_shared_from_this<TAsset> {
public:
    static TClassId     ClassId();
    virtual const char* GetTypeName() const { return "TAsset"; }
    // An asset that stands in for another is also of the other's kind, and GetCast gives that one.
    virtual std::shared_ptr<TAsset> GetProxy() const { return nullptr; }
    virtual bool                    IsKindOf(TClassId id) const;
    virtual bool _IsKindOf(TClassId id) const { return id == ClassId(); } // its own kind only

    enum ELoadState { kNotLoaded = 0, kLoaded = 1, kFailed = 2 };

    virtual ~TAsset() = default;

    virtual void Purge() {}
    virtual void Release() {}
    virtual void Restore() {}
    virtual bool Process() { return false; } // loads the data

    virtual std::shared_ptr<TAsset> GetAsset(const str& /*part*/) { return nullptr; } // for 3D containers

    void QueueToLoad(bool now);
    void InternalLoadNow() { QueueToLoad(true); }
    void LoadOnDemand() { // now, unless that has been tried
        if (mLoadState == kNotLoaded) InternalLoadNow();
    }

    ELoadState GetLoadState() const { return mLoadState; }
    void       SetLoadState(ELoadState state) { mLoadState = state; }

    // This asset as a T, empty when it is none.
    template <class T>
    std::shared_ptr<T> GetCast() {
        if (_IsKindOf(T::ClassId())) return std::static_pointer_cast<T>(shared_from_this());
        const auto proxy = GetProxy();
        return proxy ? proxy->template GetCast<T>() : nullptr;
    }

    static str BaseName(const str& name); // without its flags
    // "models/chair<seat>" names a part: "seat" of "models/chair". Without one the name is all the container's.
    static str GetContainerName(const str& name);
    static str GetContainedName(const str& name);
    static str Flags(const str& name);                      // from the question mark on; empty: none
    static str FlagValue(const str& flags, const str& key); // what follows a key such as "mask="
    static str AddFlags(const str& name, const str& flags);
    static str RemoveFlags(const str& name,
                           const str& flags); // without these flags; the rest comes back sorted

private:
    ELoadState mLoadState = kNotLoaded;
};

template <class T>
std::shared_ptr<T> GetCast(const std::shared_ptr<TAsset>& asset) {
    return asset ? asset->GetCast<T>() : nullptr;
}

} // namespace OV51
