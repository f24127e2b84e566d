/*
 * Runs a common button and the alternatives that open beside it. OpenChoice shows the alternatives
 * and starts the countdown in mSeconds; Update lets it run down and hides them when it is over and
 * no button of the group is touched. ForEach visits the common button first, then the
 * alternatives.
 */
#include "game/shop/buttons_group.h"

#include "game/data/xml_values.h"

using namespace OV51;

TSHButtonsGroup::TSHButtonsGroup(const TSHOffers::TOffer& offer)
    : mMain(std::make_unique<TSHShopButton>(offer.upgrade, offer.isNew ? TSHShopButton::kPriceAndNew
                                                                       : TSHShopButton::kPrice)) {
    for (const int upgrade : offer.alternatives) {
        mChoice.push_back(std::make_unique<TSHShopButton>(upgrade, TSHShopButton::kNoLabels));
        mChoice.back()->Show(false);
    }
}

void TSHButtonsGroup::SetPosition(const TVec2& position) {
    const TVec2 step = XmlVec2(TSHUpgrades::GetShopFile(), "buttons_off");
    mMain->SetPosition(position);
    for (size_t i = 0; i < mChoice.size(); ++i) {
        // Two buttons get -0.5 and 0.5, so a step of 80 puts them 40 to the left and right; a
        // single one gets 0.
        const float place = float(i) - float(mChoice.size() - 1) / 2; // they stand with their middle over it
        mChoice[i]->SetPosition(position + TVec2(place * step.x, step.y));
    }
}

void TSHButtonsGroup::Show(bool visible) {
    mMain->Show(visible);
    for (const auto& button : mChoice) button->Show(false);
    mSeconds = 0;
}

TSHShopButton* TSHButtonsGroup::Find(const TPoint& point) const {
    TSHShopButton* found = nullptr;
    ForEach([&](TSHShopButton& button) {
        // The first hit wins, so the common button comes before an alternative that overlaps it.
        if (!found && button.IsHit(point)) found = &button;
    });
    return found;
}

bool TSHButtonsGroup::Has(int upgrade) const {
    bool has = false;
    ForEach([&](const TSHShopButton& button) { has |= button.GetUpgrade() == upgrade; });
    return has;
}

void TSHButtonsGroup::OpenChoice() {
    mSeconds = 0.7f;
    for (const auto& button : mChoice) button->Show(true);
}

void TSHButtonsGroup::Update(float dt, const TSHShopButton* touched, const TSHShopButton* pressed) {
    // Runs on below zero while a button is touched, so after a long touch the choice closes in the
    // first update without one.
    mSeconds -= dt;
    bool isTouched = false;
    ForEach([&](TSHShopButton& button) {
        isTouched |= &button == touched;
        // Pressed goes before touched, and both before disabled: a disabled button still reacts to
        // the pointer.
        button.SetState(&button == pressed   ? TSHShopButton::kPressed
                        : &button == touched ? TSHShopButton::kTouched
                        : button.mEnabled    ? TSHShopButton::kNormal
                                             : TSHShopButton::kDisabled);
    });
    if (mSeconds <= 0 && !isTouched)
        for (const auto& button : mChoice) button->Show(false);
}
