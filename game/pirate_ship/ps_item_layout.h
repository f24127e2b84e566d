#pragma once

#include "engine/core/vector.h"
#include "game/scene/pictures.h"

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
    OV51::TVec2               alone; // of the only food on a plate

    // Once it is known which of them are shown
    template <class TPictureOfSlot>
    void Arrange(TPictures& pictures, const std::array<TPictureOfSlot, kSlots>& sprites) const {
        int foods = 0;
        for (const size_t slot : {kLeft, kRight, kTop}) foods += sprites[slot]->IsVisible();
        for (const size_t slot : {kLeft, kRight, kTop})
            pictures.SetOffset(sprites[slot], foods == 1 ? alone : slots[slot].offset);
    }
};
