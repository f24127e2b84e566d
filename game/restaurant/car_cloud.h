/*
 * Fills a car's order cloud with up to three pictures and keeps them in step with it. The
 * constructor reads one row of offsets for each possible number of dishes. SetOrders builds the
 * pictures and then calls SetPosition and SetLayer again, so that new pictures take up the place
 * and layer the cloud was last given. Moves, fades and scales of the cloud are passed on to the
 * pictures here.
 */
#pragma once

#include "game/data/xml_values.h"
#include "game/restaurant/order_cloud.h"

#include "engine/files/xml.h"

#include <memory>
#include <vector>

// The bubble of a car: one to three dishes side by side in a cloud of their width. Each family draws a dish with a class of
// its own. Places: the children "items1" to "items3" of "c_car_window", off_x1, off_y1, off_x2 ...
template <class Picture>
class TCarCloud : public TOrderCloud {
public:
    static constexpr size_t kMost = 3;

    TCarCloud()
        : TOrderCloud("customers/car_cloud3") {
        const TiXmlElement* window = FindConfig("config/{world}/c_car_window.xml", "c_car_window");
        for (size_t count = 1; count <= kMost; ++count) {
            const TiXmlElement* places = XmlChild(window, OV51::str::getFormatted("items%d", int(count)));
            for (size_t i = 0; i < count; ++i) {
                const int number = int(i) + 1;
                mOffsets[count - 1][i] = {
                    OV51::XmlFloat(places, OV51::str::getFormatted("off_x%d", number).get_utf8()),
                    OV51::XmlFloat(places, OV51::str::getFormatted("off_y%d", number).get_utf8())};
            }
        }
    }

    // Replaces all pictures at once. The setup callback gets a picture that already has its scale
    // of 0.75, and the cloud's alpha is set after it, so a half-faded cloud gets dishes just as
    // faded. Orders past the third are ignored.
    template <class Orders, class Setup>
    void SetOrders(const Orders& orders, Setup setup) { // setup(picture, order)
        mPictures.clear();
        for (const auto& order : orders) {
            if (mPictures.size() == kMost) break;
            mPictures.push_back(std::make_unique<Picture>());
            mPictures.back()->SetScale(0.75f);
            setup(*mPictures.back(), order);
            mPictures.back()->SetAlpha(GetAlpha());
        }
        // With no orders the cloud keeps its last background instead of asking for a number 0.
        if (!mPictures.empty())
            SetPicture(OV51::str::getFormatted("customers/car_cloud%d", int(mPictures.size())));
        SetPosition(mPosition);
        SetLayer(mLayer);
    }

    void SetPosition(const OV51::TVec2& position) override {
        mPosition = position;
        TOrderCloud::SetPosition(position);
        // Two pictures use row 1, that is the places of "items2". With none the loop body does not
        // run, so size() - 1 cannot wrap around.
        for (size_t i = 0; i < mPictures.size(); ++i)
            mPictures[i]->SetPosition(position + mOffsets[mPictures.size() - 1][i]);
    }
    void SetLayer(int layer) override {
        mLayer = layer;
        TOrderCloud::SetLayer(layer);
        for (const auto& picture : mPictures) picture->SetLayer(layer + 2);
    }
    void SetScale(float scale) override {
        TOrderCloud::SetScale(scale);
        for (const auto& picture : mPictures) picture->SetScale(scale);
    }

protected:
    void SetItemAlpha(float alpha) override {
        for (const auto& picture : mPictures) picture->SetAlpha(alpha);
    }

private:
    std::vector<std::unique_ptr<Picture>> mPictures;
    OV51::TVec2                           mOffsets[kMost][kMost]; // by how many there are
    OV51::TVec2                           mPosition;
    int                                   mLayer = 0;
};
