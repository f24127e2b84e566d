#pragma once

#include "engine/core/singleton.h"
#include "engine/render/sprite.h"

#include <memory>
#include <vector>

// Whoever brings its pictures into line with its state just before they are drawn. It is asked for as long as it lives.
class TGraphSyncObject {
public:
    TGraphSyncObject();
    virtual ~TGraphSyncObject();
    TGraphSyncObject(const TGraphSyncObject&) = delete;
    TGraphSyncObject& operator=(const TGraphSyncObject&) = delete;

    virtual void GraphicsSync() = 0;
};

// The loose pictures of the scene that is shown, drawn by layer from the lowest up; on one layer, in the order in which
// they came. The scene's window calls Draw in 2D mode. Null at the program's end, when late destructors still ask.
// Objects hold their sprites as TInScene (in_scene.h), which adds and removes them.
class TSpriteHolder : public Singleton<TSpriteHolder> {
public:
    ~TSpriteHolder() { m_this = nullptr; } // its sprites may ask for it on their way out

    // Gives one without a blend mode the normal one
    void AddChild(const std::shared_ptr<OV51::TSprite>& sprite);
    void RemoveChild(const std::shared_ptr<OV51::TSprite>& sprite); // its first entry
    void RemoveChildren();                                          // and everybody in mSyncObjects
    void Draw();

    const std::vector<std::shared_ptr<OV51::TSprite>>& GetChildren() const { return mSprites; }

    bool mNeedsSort = false; // set it after changing the layer of a sprite that is in here
    std::vector<TGraphSyncObject*> mSyncObjects; // they enter and leave by their own beginning and end

private:
    std::vector<std::shared_ptr<OV51::TSprite>> mSprites;
};
