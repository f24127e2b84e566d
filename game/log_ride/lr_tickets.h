#pragma once

#include "engine/render/texture.h"
#include "game/data/enums.h"
#include "game/scene/pictures.h"

#include <map>

class TiXmlElement;

// What has been ordered from a helper cook, in a row on her table, the oldest first.
//
//   max_order_count="3" offset_first_ticket="-60 -90" offset_next_ticket="30 0" ticket_soup_clam_raw="..."
class TLRTickets {
public:
    void Init(const TiXmlElement* root);

    void     Add(eProduct product); // a full row takes no more
    bool     IsEmpty() const { return mProducts.empty(); }
    bool     Has(eProduct product) const;
    eProduct GetFirst() const { return mProducts.front(); }
    void     DropFirst();

    void SetPosition(const OV51::TVec2& position) { mPictures.SetPosition(position); }
    void SetLayer(int layer) { mPictures.SetLayer(layer); }

private:
    void Show();

    std::vector<eProduct>                               mProducts;
    TPictures                                           mPictures;
    std::vector<std::shared_ptr<OV51::TSprite>>         mSprites;
    std::map<eProduct, std::shared_ptr<OV51::TTexture>> mTextures;
};
