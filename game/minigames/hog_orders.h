#pragma once

#include "game/scene/in_scene.h"
#include "game/scene/sprite_text.h"

#include <vector>

namespace OV51 {
class TWindowStyle;
}
class TiXmlElement;

// The list of what is to be found, a few names at a time. What has been found is struck out, the names below move up, and
// the next one takes the place that has become free. Of the status panel's style:
//
//   order_start_position_x, order_start_position_y, order_additional_offset     the first name, and the room between two
//   order_max_visible
//   order_text_font, order_text_size, order_text_color, order_text_layer, order_text_line_padding
//   order_stroke_texture, order_stroke_layer
class TZVHogOrders {
public:
    explicit TZVHogOrders(const OV51::TWindowStyle& style);

    void Load(const TiXmlElement* level); // may be null: nothing is to be found
    void Find(const OV51::str& label);
    void Update(float dt);
    bool IsShown(const OV51::str& label) const; // and not being struck out

private:
    struct sOrderParams {
        OV51::TVec2  startPosition;
        float        additionalOffset;
        int          maxVisible;
        OV51::str    font;
        int          textSize, linePadding;
        OV51::TColor textColor;
        int          textLayer;
        OV51::str    strokeTexture;
        int          strokeLayer;
    };
    enum eOrderState { kWaiting, kShown, kStriking, kDone };

    struct sOrder {
        sOrder(const OV51::str& name, const sOrderParams& params);

        void SetState(eOrderState state);
        void SetPosition(const OV51::TVec2& position);
        void UpdateName();
        void UpdateMoving(const OV51::TVec2& target, float dt);
        void UpdateStroke(float dt);

        OV51::str               mName;
        int                     mCount = 1; // of its things still to be found
        eOrderState             mState = kWaiting;
        float                   mStrokeProgress = 0;
        size_t                  mStrokeLine = 0;
        float                   mStrokeOffset, mLineStep, mHeight;
        OV51::TVec2             mPosition;
        TInScene<TSpriteText>   mText;
        std::vector<TInScene<>> mStrokes; // one a line
    };

    sOrder* FindOrder(const OV51::str& label);
    void    UpdateOrdersVisibility();

    const sOrderParams  mParams;
    std::vector<sOrder> mOrders;
};
