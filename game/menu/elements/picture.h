#pragma once

#include "engine/core/str.h"
#include "engine/render/draw_spec.h"
#include "game/menu/elements/deep_obj.h"

#include <memory>
#include <vector>

namespace OV51 {
class TSprite;
}

class TBezierFunctionUnion;

// A picture of a menu scene, which moves along curves and carries the pictures that hang under it. Its section:
//
//   [PICTURE_3]
//   texture  = menu/tent             its middle lies at the position
//   deep     = 5                     higher numbers lie on top
//   position = 512 384               in the frame of the parent
//   scale    = 1 1                   without it or alpha nothing is seen
//   angle    = 0                     degrees
//   alpha    = 1
//   parent   = PICTURE_1             or none
//   curve    = config/menu/main.xml  pos_x, pos_y and angle are added; scale, scale_x, scale_y (percent) and alpha
//   folder   = tent                  (0 to 256) multiply. The folder of the curve file in which they stand, or none
class TCPicture : public TDeepObj {
public:
    TCPicture(); // nothing to see; carries others
    TCPicture(const OV51::str& iniPath, const OV51::str& section);
    ~TCPicture() override;

    void         AddChild(TCPicture* child); // not owned
    void         Update(float dt);
    virtual void UpdateTransform(); // with all below it; the parent's comes first
    void         Stop();            // back to the start

    float GetDeep() const override { return mDeep; }
    void  Draw() override;

    const OV51::TDrawSpec& GetSpec() const { return mSpec; }

private:
    float GetValue(const char* channel, float fallback) const;

    float                                 mDeep = 0;
    OV51::TVec2                           mPosition, mScale{1, 1};
    float                                 mAngle = 0, mAlpha = 1;
    std::shared_ptr<OV51::TSprite>        mSprite; // null for one that only carries
    std::unique_ptr<TBezierFunctionUnion> mCurve;  // or null
    OV51::str                             mFolder; // "tent." or empty
    OV51::TDrawSpec                       mSpec;
    TCPicture*                            mParent = nullptr;
    std::vector<TCPicture*>               mChildren;
};
