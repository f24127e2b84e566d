#pragma once

#include "engine/core/vector.h"

#include <array>

class TiXmlElement;

// How the pictures of one item lie upon each other, as "config/pirate_ship/items.xml" says. Each kind of component has its
// own slot, so that a dish looks the same wherever it stands.
struct TPSItemLayout {
    static constexpr size_t kSlots = 5;
    enum ESlot : size_t { kBottom = 0, kLeft = 1, kRight = 2, kSauce = 3, kTop = 4 };

    explicit TPSItemLayout(float scale);

    static size_t              GetSlot(int component); // kBottom for a plate and for a thing by itself
    static const TiXmlElement* GetElement();           // null without the file

    struct TSlot {
        OV51::TVec2 offset;
        int         layer = 0;
    };
    std::array<TSlot, kSlots> slots;
};
