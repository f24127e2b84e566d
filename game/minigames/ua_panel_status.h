#pragma once

#include "game/minigames/mg_combo_timer.h"
#include "game/minigames/mg_panel_status.h"

#include <vector>

// Beside up in the air: the dish, and a ticket for each product that it needs, in which the product stands once it has been
// picked. Each product but the last one starts the combo's clock at its ticket. Of the style, for n = 1 to 3:
// pic_reward_pos, ticket_n_pos, icon_n_pos, product_n_pos, each with _x and _y.
class TZVUaPanelStatus final : public TZVMgPanelStatus {
    OV_CLASS(TZVUaPanelStatus, TZVMgPanelStatus)
public:
    TZVUaPanelStatus();

    void Init(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    void Reset() override;

    void SetProductCount(int count); // of the dish: so many tickets are shown

private:
    struct sProduct {
        int        id = 0;
        bool       collected = false;
        OV51::str  texture; // of its picture
        TInScene<> ticket, icon, picture;
    };

    void UpdateProgress(TZVMgScore& score) override;
    void TeachServings(int shown) override;
    void LoadProducts();
    void Collect(int product);
    void CompleteDish();
    void EndCombo();
    void Open(sProduct& product);

    TInScene<>                       mReward;
    std::vector<sProduct>            mProducts;
    std::unique_ptr<TZVMgComboTimer> mCombo;
    bool                             mComboOver = false; // it ran out for this dish
    int                              mComboStarts = 0, mProductCount = 3;
};
