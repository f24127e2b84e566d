#pragma once

#include "game/scene/sprite_holder.h"

#include <memory>
#include <utility>

// A sprite that stands in the scene for as long as its owner lives: a member of whoever shows it. Nothing has to be
// removed by hand.
//
//   TInScene<>                       mPlate{kLayer, resources->GetTexture("restaurants/common/plate")};
//   TInScene<OV51::TAnimatedSprite>  mCook{kLayer};                       as T::Create takes it
//   TInScene<TSpriteText>            mPrice;                              none yet; later
//   mPrice = TInScene<TSpriteText>(1000);                                 the one before goes
//
//   mPlate->SetVisible(false);                                            a sprite like any other
//   mPlate.SetLayer(120);                                                 but its layer through this
//   mCook->AddChild(mask);                                                children need no holder of their own
template <class T = OV51::TSprite>
class TInScene {
public:
    TInScene() = default;
    explicit TInScene(std::shared_ptr<T> sprite)
        : mSprite(std::move(sprite)) {
        if (TSpriteHolder* scene = TSpriteHolder::GetInstance()) scene->AddChild(mSprite);
    }
    template <class... Args>
    explicit TInScene(int layer, Args&&... args)
        : TInScene(T::Create(layer, std::forward<Args>(args)...)) {}
    ~TInScene() {
        if (TSpriteHolder* scene = TSpriteHolder::GetInstance(); scene && mSprite)
            scene->RemoveChild(mSprite);
    }
    TInScene(TInScene&&) noexcept = default;
    TInScene& operator=(TInScene&& other) noexcept {
        TInScene before(std::move(*this));
        mSprite = std::move(other.mSprite);
        return *this;
    }

    T*       operator->() const { return mSprite.get(); }
    T&       operator*() const { return *mSprite; }
    T*       get() const { return mSprite.get(); }
    explicit operator bool() const { return mSprite != nullptr; }
             operator const std::shared_ptr<T>&() const { return mSprite; }

    void SetLayer(int layer) {
        mSprite->SetLayer(layer);
        if (TSpriteHolder* scene = TSpriteHolder::GetInstance()) scene->mNeedsSort = true;
    }

private:
    std::shared_ptr<T> mSprite;
};
