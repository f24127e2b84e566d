/*
 * Keeps the ordered products apart from a fixed row of sprites: Init() builds the row once, and
 * each change of the list goes through Show(), which lays the products over the sprites again from
 * the left. The number of sprites is also the limit of the list.
 */
#include "game/log_ride/lr_tickets.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_product_files.h"
#include "game/restaurant/refused_tap.h"

using namespace OV51;

void TLRTickets::Init(const TiXmlElement* root) {
    constexpr int kMost = 64;
    const int     count = std::clamp(XmlInt(root, "max_order_count"), 0, kMost);
    const TVec2   first = XmlVec2(root, "offset_first_ticket"), next = XmlVec2(root, "offset_next_ticket");
    // With a first offset of -60 and a next one of 30, three tickets stand at x = -60, -30 and 0.
    for (int i = 0; i < count; ++i)
        mSprites.push_back(mPictures.Add(TSprite::Create(0), 0, first + next * float(i)));
    mTextures = ReadTextures(root, "ticket_");
    Show();
}

void TLRTickets::Add(eProduct product) {
    if (mProducts.size() >= mSprites.size()) {
        if (mSprites.empty()) return;
        // A row of no sprites has no last one to show the refusal at.
        const TVec2 last = mSprites.back()->GetPosition();
        new cRefusedTap({int(last.x), int(last.y)});
        return;
    }
    mProducts.push_back(product);
    Show();
}

bool TLRTickets::Has(eProduct product) const {
    return std::find(mProducts.begin(), mProducts.end(), product) != mProducts.end();
}

void TLRTickets::DropFirst() {
    // The list must not be empty here, so ask IsEmpty() first.
    mProducts.erase(mProducts.begin());
    Show();
}

void TLRTickets::Show() {
    for (size_t i = 0; i < mSprites.size(); ++i) {
        // A product without a texture hides its sprite but still holds its place.
        const auto texture = i < mProducts.size() ? mTextures.find(mProducts[i]) : mTextures.end();
        mSprites[i]->SetVisible(texture != mTextures.end());
        if (texture != mTextures.end()) mSprites[i]->SetTexture(texture->second);
    }
}
