/*
 * Reads the offset and layer of each slot from the config and tells which slot a component belongs
 * in.
 */
#include "game/pirate_ship/ps_item_layout.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/pirate_ship/ps_item_info.h"

using namespace OV51;

TPSItemLayout::TPSItemLayout(float scale) {
    const TiXmlElement* element = GetElement();
    for (size_t i = 0; i < kSlots; ++i) {
        // Slot 0 reads item_0_off_x, item_0_off_y and item_0_layer_off. The scale applies to
        // offsets, not to layers.
        const str  name = str::getFormatted("item_%d_", int(i));
        const auto read = [&](const char* key) { return XmlFloat(element, (name + key).get_utf8()); };
        slots[i] = {TVec2(read("off_x"), read("off_y")) * scale, int(read("layer_off"))};
    }
    alone = XmlVec2(element, "alone_off") * scale;
}

const TiXmlElement* TPSItemLayout::GetElement() {
    return FindConfig("config/pirate_ship/items.xml");
}

// Expects one component, not a whole dish: 20000 gives kRight, but 1021100 would stop at the sauce
// test.
size_t TPSItemLayout::GetSlot(int component) {
    if (component >= sPSItemInfo::kSauce1) return kSauce;
    if (component >= sPSItemInfo::kCenterProduct1) return kTop;
    if (component >= sPSItemInfo::kRightProduct) return kRight;
    return component >= sPSItemInfo::kLeftProduct ? kLeft : kBottom;
}
