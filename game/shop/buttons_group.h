#pragma once

#include "game/shop/offers.h"
#include "game/shop/shop_button.h"

#include <memory>

// One place in the row of buttons: an upgrade, or a choice of two that appear beside their common button while the player
// is at it.
class TSHButtonsGroup {
public:
    explicit TSHButtonsGroup(const TSHOffers::TOffer& offer);

    void           SetPosition(const OV51::TVec2& position);
    void           Show(bool visible);                    // without the choice
    TSHShopButton* Find(const OV51::TPoint& point) const; // or null
    bool CanBuy(const TSHShopButton& button) const { return mChoice.empty() || &button != mMain.get(); }
    bool Has(int upgrade) const;
    void OpenChoice();
    void CloseChoice() { mSeconds = 0; }
    void Update(float dt, const TSHShopButton* touched, const TSHShopButton* pressed);

    template <class Action>
    void ForEach(Action action) const {
        action(*mMain);
        for (const auto& button : mChoice) action(*button);
    }

private:
    std::unique_ptr<TSHShopButton>              mMain;
    std::vector<std::unique_ptr<TSHShopButton>> mChoice;
    float                                       mSeconds = 0; // so long the choice stays when nobody is at it
};
