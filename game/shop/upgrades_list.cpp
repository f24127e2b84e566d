/*
 * Keeps the row of buttons, the pictures in the room and the trade in step with each other.
 * mOffers decides what can be bought, mGroups holds the buttons for it in the order of the row,
 * and mObjects holds the pictures, indexed by upgrade number. A tap goes through Select or Press
 * and Release, which set mTouched, mPressed and mSelected; Update passes the first two on to the
 * buttons and the room, and Upgrade buys what is selected. The script reads the selection through
 * the functions bound in the constructor.
 */
#include "game/shop/upgrades_list.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/metrics.h"

using namespace OV51;

// The cash and the counts before the visit are read from mOffers, which therefore has to be
// constructed before them. DumpMetrics compares them with the state at the end.
TSHUpgradesList::TSHUpgradesList()
    : mVisible(size_t(std::max(XmlInt(TSHUpgrades::GetShopFile(), "max_num_buttons_in_list", 6), 1)))
    , mCashBefore(mOffers.GetCash())
    , mCountBefore(Count())
    , mLua(TPlatform::GetInstance()->GetScript()) {
    if (!TSHUpgrades::GetShopFile()) qkWriteDbg("This world has no shop file: nothing is for sale.");
    // What is already bought gets a picture in the room too, while buttons are made only for the
    // offers.
    for (int upgrade = 0; upgrade < TSHUpgrades::kCount; ++upgrade) {
        const TSHOffers::ELook look = mOffers.GetLook(upgrade);
        if (look == TSHOffers::kAbsent) continue;
        auto& object = mObjects[size_t(upgrade)] = std::make_unique<TSHShopObject>(upgrade);
        if (look == TSHOffers::kBought) object->SetState(TSHShopObject::kBought);
    }
    for (const auto& offer : mOffers.GetOffers()) mGroups.push_back(std::make_unique<TSHButtonsGroup>(offer));
    UpdateButtonsList();

    using L = TSHUpgradesList;
    const auto bind = [this](const char* name, auto answer) { mLua.Member(name, this, answer); };
    bind("GetUpgradeId", &L::GetSelected);
    bind("GetUpgradeImage", &L::GetUpgradeImage);
    bind("GetFrameImage", &L::GetFrameImage);
    bind("GetUpgradeCost", &L::GetUpgradeCost);
    bind("GetUpgradeDescription", &L::GetUpgradeDescription);
    bind("GetLastSelectedUpgradeDescription", &L::GetLastDescription);
    bind("OnMouseLeave", &L::OnMouseLeave);
}

TSHUpgradesList::~TSHUpgradesList() = default;

void TSHUpgradesList::Update(float dt) {
    for (const auto& object : mObjects)
        if (object) object->Update(dt);
    for (const auto& group : mGroups) {
        group->Update(dt, mTouched, mPressed);
        // Only upgrades that still have a button are switched here. Upgrade removes the button of
        // what it buys, so that picture stays as bought.
        group->ForEach([this](const TSHShopButton& button) {
            if (auto& object = mObjects[size_t(button.GetUpgrade())])
                object->SetState(&button == mTouched ? TSHShopObject::kPreview : TSHShopObject::kBefore);
        });
    }
}

// The row

void TSHUpgradesList::UpdateButtonsList() {
    const TiXmlElement* layout = TSHUpgrades::GetShopFile();
    TVec2               position = XmlVec2(layout, "first_button_pos");
    const float         step = XmlVec2(layout, "buttons_off").x;
    size_t              place = 0;
    for (const auto& group : mGroups) {
        // This can only switch a button off: one that is disabled stays so even if the cash would
        // suffice.
        group->ForEach([this](TSHShopButton& button) { button.mEnabled &= button.GetCost() <= GetCash(); });
        group->SetPosition(position);
        // Groups beyond the limit are placed too, but hidden. With a limit of 6 and 8 groups,
        // places 0 to 5 show.
        group->Show(place++ < mVisible);
        position.x += step;
    }
}

void TSHUpgradesList::RollLeft() {
    OnMouseLeave();
    // The first group goes to the end: A B C becomes B C A. Splicing moves the list node itself,
    // so pointers to groups and buttons stay valid. An empty list has no first element to move.
    if (!mGroups.empty()) mGroups.splice(mGroups.end(), mGroups, mGroups.begin());
    UpdateButtonsList();
}

void TSHUpgradesList::RollRight() {
    OnMouseLeave();
    // The other way round: A B C becomes C A B.
    if (!mGroups.empty()) mGroups.splice(mGroups.begin(), mGroups, std::prev(mGroups.end()));
    UpdateButtonsList();
}

void TSHUpgradesList::SetEnableUpgrades(bool enable) {
    for (const auto& group : mGroups)
        group->ForEach(
            [&](TSHShopButton& button) { button.mEnabled = enable && button.GetCost() < GetCash(); });
}

// The finger

TSHButtonsGroup* TSHUpgradesList::FindGroup(const TPoint& point) const {
    for (const auto& group : mGroups)
        if (group->Find(point)) return group.get();
    return nullptr;
}

int TSHUpgradesList::GetUpgradeIdentifier(const TPoint& point) const {
    const TSHButtonsGroup* group = FindGroup(point);
    // Find can't return null here, since FindGroup chose this group by the same test.
    return group ? group->Find(point)->GetUpgrade() : -1;
}

// mLastDescription is left alone, so the script can still ask for it after the selection is gone.
void TSHUpgradesList::ClearParams() {
    mSelected = TSHUpgrades::kCount;
    mDescription = "";
}

void TSHUpgradesList::Select(const TPoint& point) {
    // Looked up before any choice closes or opens, so the tap is judged by the row as it stood
    // when touched.
    TSHButtonsGroup* found = FindGroup(point);
    ClearParams();
    mTouched = found ? found->Find(point) : nullptr;
    for (const auto& group : mGroups)
        if (group.get() != found) group->CloseChoice();
    if (!found) return;
    found->OpenChoice();
    mSelected = mTouched->GetUpgrade();
    mFrameImage = TSHShopButton::GetFrame(mSelected);
    mDescription = mLastDescription = TPlatform::GetInstance()->GetStringTable()->GetString(
        XmlAttribute(TSHUpgrades::FindElement(mSelected), "hint_label"));
}

str TSHUpgradesList::GetUpgradeImage() const {
    return TResourceManager::ReplaceWorld(TSHUpgrades::GetPictures(mSelected).icon);
}

str TSHUpgradesList::GetUpgradeCost() const {
    // Without this test GetCost would answer kNotForSale, and the script would show 99999 as a
    // price.
    return mSelected == TSHUpgrades::kCount ? str()
                                            : str::getFormatted("<b><outline color='000000' size='1'>%d</b>",
                                                                TSHUpgrades::GetCost(mSelected));
}

void TSHUpgradesList::Press(const TPoint& point) {
    Select(point);
    // A disabled button is still selected and described, but it doesn't count as pressed.
    mPressed = mTouched && mTouched->mEnabled ? mTouched : nullptr;
    if (mPressed) TAudioManager::Play("audio/sfx/shop/click_upg_button");
}

bool TSHUpgradesList::Release(const TPoint& point) {
    const TSHButtonsGroup* group = FindGroup(point);
    // Cleared whatever the outcome, so one press can lead to one purchase panel at most. The
    // finger must also come up on the button it went down on.
    const TSHShopButton*   pressed = std::exchange(mPressed, nullptr);
    return pressed && group && group->Find(point) == pressed && group->CanBuy(*pressed);
}

// Trade

bool TSHUpgradesList::CanUpgrade() const {
    for (const auto& group : mGroups) {
        bool can = false;
        group->ForEach([&](const TSHShopButton& button) {
            can |= button.GetUpgrade() == mSelected && button.mEnabled && group->CanBuy(button);
        });
        if (can) return true;
    }
    return false;
}

bool TSHUpgradesList::Upgrade() {
    // Copied first, because ClearParams resets mSelected.
    const int upgrade = mSelected;
    ClearParams();
    if (!mOffers.Buy(upgrade)) return false;
    if (auto& object = mObjects[size_t(upgrade)]) object->Buy();
    // mTouched and mPressed point into the groups, so neither may be left on a button that the
    // next line destroys.
    OnMouseLeave();
    // The whole group goes, so buying one of a choice also takes its alternatives out of the row.
    std::erase_if(mGroups, [upgrade](const auto& group) { return group->Has(upgrade); });
    // Closes the gap and disables what the remaining cash no longer pays for.
    UpdateButtonsList();
    TAudioManager::Play("audio/sfx/shop/click_buy_button");
    mHasBought = true;
    return true;
}

TSHUpgradesList::TCount TSHUpgradesList::Count() const {
    // The starting price lies above kNotForSale, so the first offer of each kind replaces it. It
    // remains if there is none. A regular offer at 600 and a decorative one at 300 give a count of
    // one each, with 600 and 300 as the cheapest.
    constexpr int kNone = 999999;
    TCount        count{0, 0, kNone, kNone};
    for (const auto& offer : mOffers.GetOffers()) {
        const bool isDecorative = TSHUpgrades::IsDecorative(offer.upgrade);
        ++(isDecorative ? count.decorative : count.regular);
        int& cheapest = isDecorative ? count.cheapestDecorative : count.cheapestRegular;
        cheapest = std::min(cheapest, TSHUpgrades::GetCost(offer.upgrade));
    }
    return count;
}

void TSHUpgradesList::DumpMetrics() const {
    const TCount count = Count();
    TMetrics::InventoryExit(mCashBefore, GetCash(), mCountBefore.regular, count.regular,
                            mCountBefore.decorative, count.decorative, count.cheapestRegular < GetCash(),
                            count.cheapestDecorative < GetCash());
}
