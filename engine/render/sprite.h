#pragma once

#include "engine/core/class_registry.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/render/draw_spec.h"

#include <memory>
#include <vector>

namespace OV51 {

class TTexture;
class TWindowStyle;

// A node of the picture tree: a texture of its own, if any, and children sorted by layer. Whatever is done to a
// sprite's spec (moved, scaled, faded, flipped) is done to its children with it.
//
//   auto cart = TSprite::Create(0, TTexture::Get("park/cart"));
//   cart->AddChild(TSprite::Create(1, TTexture::Get("park/lantern")));
//   cart->SetPosition({100, 50});
//   cart->Draw({}, -1);                            each frame, in 2D mode
//
// Children on layers below 0 lie behind their parent's picture, the others in front of it. A parent owns its
// children. Main thread only.
class TSprite : public std::enable_shared_from_this<TSprite> {
    OV_ROOT_CLASS(TSprite)
public:
    static std::shared_ptr<TSprite> Create(int layer, std::shared_ptr<TTexture> texture = nullptr);
    static std::shared_ptr<TSprite> CreateFromId(TClassId id); // null for a class that is no sprite
    static int                      GetCount();                // of all that live

    explicit TSprite(int layer = 0);
    virtual ~TSprite();
    TSprite(const TSprite&) = delete;
    TSprite& operator=(const TSprite&) = delete;

    // A depth of 0 means this sprite alone, 1 its children too, and a negative one the whole tree.
    virtual void  Draw(const TDrawSpec& parent, int depth = -1);
    virtual TRect GetRect(const TDrawSpec& parent, int depth = -1); // holds no point when there is no picture
    virtual bool  HitTest(const TPoint& point, const TDrawSpec& parent, int unused = 0, int depth = -1);

    // The tree
    void                     AddChild(const std::shared_ptr<TSprite>& child, bool noSort = false);
    virtual bool             RemoveChild(const std::shared_ptr<TSprite>& child);
    void                     RemoveChildren();
    std::shared_ptr<TSprite> GetChildSprite(const str& name, int depth = -1); // this one counts
    virtual void             ResortSprites();
    TSprite*                 GetParent() const { return mParent; }
    const std::vector<std::shared_ptr<TSprite>>& GetChildren() const { return mChildren; }

    virtual void              SetTexture(std::shared_ptr<TTexture> texture);
    std::shared_ptr<TTexture> GetTexture() const { return mTexture; }

    void  SetPosition(const TVec2& position) { mSpec.matrix.m[2] = {position, 1}; }
    TVec2 GetPosition() const { return TVec2(mSpec.matrix.m[2]); }
    void  Place(const TVec2& position, float scale = 1,
                float angle = 0); // in radians; as if it had never been turned

    void       SetVisible(bool visible) { mVisible = visible; }
    bool       IsVisible() const { return mVisible; }
    void       SetLayer(int layer, bool noResort = false);
    int        GetLayer() const { return mLayer; }
    const str& GetName() const { return mName; }
    void       SetName(const str& name) { mName = name; }

    // From a script's table: name, layer, image, visible, alpha, flags, tint, and either matrix or x, y, scale,
    // rotate and geometry ("100x50+10+20": centred in that rectangle)
    virtual void Init(TWindowStyle& style);
    virtual void PostChildrenInit(TWindowStyle&) {}

    template <class T>
    std::shared_ptr<T> GetCast() {
        return IsKindOf(T::ClassId()) ? std::static_pointer_cast<T>(shared_from_this()) : nullptr;
    }

    TDrawSpec mSpec;

protected:
    virtual void DrawSprite(const TDrawSpec& spec); // its own picture

private:
    TSprite*                              mParent = nullptr;
    bool                                  mVisible = true;
    int                                   mLayer;
    std::shared_ptr<TTexture>             mTexture;
    str                                   mName;
    std::vector<std::shared_ptr<TSprite>> mChildren;
};

} // namespace OV51
