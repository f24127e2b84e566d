/*
 * Holds the scene's sprites and draws them by layer. Changes only raise mNeedsSort, so however
 * many come between two frames, Draw sorts once. Before drawing it lets the sync objects update
 * their pictures.
 */
#include "game/scene/sprite_holder.h"

#include "engine/render/effect.h"

#include <algorithm>

using namespace OV51;

TGraphSyncObject::TGraphSyncObject() {
    if (TSpriteHolder* scene = TSpriteHolder::GetInstance()) scene->mSyncObjects.push_back(this);
}

TGraphSyncObject::~TGraphSyncObject() {
    if (TSpriteHolder* scene = TSpriteHolder::GetInstance()) std::erase(scene->mSyncObjects, this);
}

void TSpriteHolder::AddChild(const std::shared_ptr<TSprite>& sprite) {
    if (!sprite) return;
    if (sprite->mSpec.blendMode == TDrawSpec::kCurrentBlendMode)
        sprite->mSpec.blendMode = TEffect::kBlendNormal;
    mSprites.push_back(sprite);
    mNeedsSort = true;
}

void TSpriteHolder::RemoveChild(const std::shared_ptr<TSprite>& sprite) {
    const auto found = std::find(mSprites.begin(), mSprites.end(), sprite);
    // A sprite may be gone already: after RemoveChildren its TInScene still calls this at its end.
    if (found != mSprites.end()) mSprites.erase(found);
    mNeedsSort = true;
}

void TSpriteHolder::RemoveChildren() {
    mSprites.clear();
    mSyncObjects.clear();
    mNeedsSort = true;
}

void TSpriteHolder::Draw() {
    // The flag is lowered before GraphicsSync runs, so a change made there is sorted in the next
    // Draw.
    if (std::exchange(mNeedsSort, false))
        std::stable_sort(mSprites.begin(), mSprites.end(),
                         [](const auto& a, const auto& b) { return a->GetLayer() < b->GetLayer(); });
    // Goes by index because a GraphicsSync may create sync objects, which would invalidate
    // iterators.
    for (size_t i = 0; i < mSyncObjects.size(); ++i) mSyncObjects[i]->GraphicsSync();
    // A key frame of an animation may run a script that adds or removes sprites meanwhile.
    const auto drawn = mSprites;
    // The copy also keeps a sprite alive that is removed while it draws.
    for (const auto& sprite : drawn) sprite->Draw(TDrawSpec());
}
