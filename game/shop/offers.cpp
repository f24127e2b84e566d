/*
 * Works out what one visit to the shop offers, what the room's picture shows and how much money is
 * left, and carries out purchases. The constructor applies the rules group by group: they read the
 * owned steps from mOwned, put the next ones into mOffers and let Own() charge for those that
 * mGiven lacks. Then it filters the offers and repeats the purchases already stored for this
 * level. Buying changes mLevel, which SaveChanges() stores; the destructor puts the stored record
 * back.
 */
#include "game/shop/offers.h"

#include "engine/files/xml.h"
#include "game/log_ride/lr_menu.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/progress/metrics.h"
#include "game/progress/user_data.h"

using namespace OV51;
using L = TLevelUpgrades;
using U = TSHUpgrades;

// Nobody has bought anything before a world's second level, so the first one's record shows what is given. This world's
// own may be of another time; the next world's is as good. Behind the last there is none.
static TLevelData GetGiven() {
    const TUserData* progress = TUserData::GetInstance();
    const auto&      levels = progress->GetBlock().levels;
    const size_t     level = size_t(progress->mWorld * TUserData::kLevelsInWorld + 1);
    return level < levels.size() ? levels[level] : TLevelData();
}

static TLROrder GetOrder(int code) {
    const eWorld world = TUserData::GetInstance()->GetWorld();
    if (world != kWorldPirateShip) return GetMenuOrder(world, code);
    const int item = TPSCustomerQueue::GetItemOfCode(code); // of its menu, only what the shop must know
    return item == sPSItemInfo::kCola || item == sPSItemInfo::kColaWithIce ? kProductCola : kProductNone;
}

// Does somebody want one of these on the evening to come?
static bool IsOrdered(std::initializer_list<eProduct> products) {
    const TiXmlElement* evening = TUserData::GetInstance()->mLevelElem;
    std::set<int>       codes;
    TTimetable          timetable;
    timetable.LoadGuests(evening);
    for (const auto& guest : timetable.GetEntries()) // the last order is only a wish for dessert
        codes.insert(guest.orders.begin(), guest.orders.end() - 1);
    timetable.LoadCars(evening);
    for (const auto& car : timetable.GetEntries()) codes.insert(car.orders.begin(), car.orders.end());
    return std::any_of(codes.begin(), codes.end(), [&](int code) {
        const TLROrder order = GetOrder(code);
        return std::any_of(products.begin(), products.end(),
                           [&](eProduct product) { return order.FindProduct(product); });
    });
}

// Some things wait for an evening that can use them; all others are good for any.
static bool IsOfUse(int upgrade) {
    const int apprentice = XmlInt(TUserData::GetInstance()->mLevelElem, "apprentice_points");
    switch (upgrade) {
    case U::kSecondTap:
    case U::kTapSpeed:
        return IsOrdered({kProductCola});
    case U::kGrinderSpeed:
    case U::kGrinderBowl:
        return IsOrdered({kProductCutlet, kProductDicedPork, kProductKebab});
    case U::kApprenticeTime:
        return apprentice > 0 && apprentice < L::kNoApprentice;
    default:
        return true;
    }
}

// For a choice the offer's own id does not match, so Take() can sell one of the alternatives but
// not the heading.
bool TSHOffers::TOffer::Has(int id) const {
    return alternatives.empty()
               ? id == upgrade
               : std::find(alternatives.begin(), alternatives.end(), id) != alternatives.end();
}

// The order of the steps matters. OfferSafeFlames() follows OfferStations(), because it may hide
// stoves that were marked there. TakeAgain() comes last, so that it buys from the filtered list
// with the money that is really left.
TSHOffers::TSHOffers()
    : mOwned(TUserData::GetInstance()->mPrevLevel)
    , mGiven(GetGiven())
    , mCash(TUserData::GetInstance()->GetCash()) {
    TUserData::GetInstance()->mLevel.CopyUpgrades(mOwned);
    mLooks.fill(kBefore);
    // Hidden first, these stay hidden: Own() does not lift kAbsent, though it still charges for
    // them.
    Drop({U::kApprenticeTime, U::kCounters, U::kFreshPlates, U::kSafeGrill}); // the room shows none of these
    OfferHeroine();
    OfferApprentice();
    OfferCook();
    OfferMachines();
    OfferStations();
    OfferSafeFlames();
    OfferDecorations();
    // For a choice this asks for the heading's price, so the heading needs one other than
    // kNotForSale although it is not sold itself.
    std::erase_if(mOffers, [](const TOffer& offer) {
        return U::GetCost(offer.upgrade) == U::kNotForSale || !IsOfUse(offer.upgrade);
    });
    // Only what is still kBefore gets hidden. A thing already bought stays in the picture even
    // when the coming evening has no use for it.
    for (int upgrade = 0; upgrade < U::kCount; ++upgrade)
        if (GetLook(upgrade) == kBefore && !IsOfUse(upgrade)) Drop({upgrade});
    // With a negative sum even a thing that costs 0 would be refused, since Take() tests cost >
    // mCash.
    mCash = std::max(mCash, 0);
    TakeAgain();
}

// The words in which the rules below are written

void TSHOffers::Offer(int upgrade, bool isNew) {
    // New offers go to the front, so of two new ones the later call stands first.
    mOffers.insert(isNew ? mOffers.begin() : mOffers.end(), {upgrade, isNew});
}

// Records a step the player already has. With 500 in mCash and a price of 200, a paid one leaves
// 300. Hidden things are charged too, so a rule may call Drop() before or after this.
void TSHOffers::Own(int upgrade, bool isPaid) {
    if (mLooks[size_t(upgrade)] != kAbsent) mLooks[size_t(upgrade)] = kBought;
    const int cost = U::GetCost(upgrade);
    if (isPaid && cost != U::kNotForSale) mCash -= cost;
}

// Changes the picture and nothing else: an offer of the same id stays in mOffers.
void TSHOffers::Drop(std::initializer_list<int> upgrades) {
    for (const int upgrade : upgrades) mLooks[size_t(upgrade)] = kAbsent;
}

bool TSHOffers::HasChanged(TField field) const {
    const TUserData* progress = TUserData::GetInstance();
    if (progress->mLevelInWorld <= 2) return false; // all is new there
    const auto&  levels = progress->GetBlock().levels;
    // Before level 9 this compares records 8 and 7. The test above keeps both records within the
    // same world.
    const size_t level = size_t(progress->GetCurrLevelNum());
    return levels[level - 1].*field != levels[level - 2].*field;
}

// What is offered, and in which order

void TSHOffers::OfferHeroine() {
    // The value counts her steps. With 3 owned and 1 given, both prices are charged; with 3 owned
    // and 2 given, only that of the speed.
    switch (mOwned.upgquilla) {
    case 1:
        Offer(U::kQuillaJuggles);
        Drop({U::kQuillaSpeed});
        break;
    case 2:
        Offer(U::kQuillaSpeed, HasChanged(&L::upgquilla));
        Own(U::kQuillaJuggles, mGiven.upgquilla < 2);
        Drop({U::kQuillaJuggles});
        break;
    case 3:
        Own(U::kQuillaJuggles, mGiven.upgquilla < 2);
        Drop({U::kQuillaJuggles});
        Own(U::kQuillaSpeed, mGiven.upgquilla != 3);
        break;
    }
}

void TSHOffers::OfferApprentice() {
    constexpr int    kFirstLevel = 15;
    const TUserData* progress = TUserData::GetInstance();
    const int        level = progress->GetCurrLevelNum();
    // This must precede the return below, which leaves once the upgrade is owned; otherwise its
    // price would stay in the player's money.
    if (mOwned.upgapprentice == 1) Own(U::kApprenticeTime, mGiven.upgapprentice != 1);
    if (mOwned.upgapprentice != 0 || mOwned.apprenticeNeeded == L::kNoApprentice || level < kFirstLevel)
        return;
    const TLevelData& before = progress->GetBlock().levels[size_t(level - 2)];
    Offer(U::kApprenticeTime, progress->mLevelInWorld > 2 && before.apprenticeNeeded == L::kNoApprentice);
}

void TSHOffers::OfferCook() {
    const bool hasPlace = mOwned.upgvegetplace == 1, isFast = mOwned.upgyolvie == 2;
    // Where she cooks on burners, she becomes fast only with two of them, and then gets what keeps the food.
    const bool isOneByOne = U::IsCookSpeedLater();

    // Called at one of two points, because the place is listed before the speed where the steps
    // come one by one, and after it elsewhere.
    const auto offerPlace = [&] {
        if (mOwned.upgvegetplace == 0) Offer(U::kCookPlace);
        if (hasPlace) Own(U::kCookPlace, mGiven.upgvegetplace != 1);
    };
    if (isOneByOne) offerPlace();
    if (isOneByOne && !hasPlace) {
        Drop({U::kCookSpeed});
    } else if (mOwned.upgyolvie == 1) {
        Offer(U::kCookSpeed);
        // The speed was just appended, so this moves it to the front. Its isNew stays false, and
        // HasNew() does not count it.
        if (isOneByOne && HasChanged(&L::upgvegetplace))
            std::rotate(mOffers.begin(), mOffers.end() - 1, mOffers.end());
    } else if (isFast) {
        Own(U::kCookSpeed, mGiven.upgyolvie != 2);
    }
    if (!isOneByOne) offerPlace();

    // The box waits for the step before it: the speed where they come one by one, otherwise the
    // place. The same field decides whether it is new.
    if (!(isOneByOne ? isFast : hasPlace))
        Drop({U::kFreshBox});
    else if (mOwned.upgmcfreshbox == 0)
        Offer(U::kFreshBox, HasChanged(isOneByOne ? &L::upgyolvie : &L::upgvegetplace));
    else if (mOwned.upgmcfreshbox == 1)
        Own(U::kFreshBox, mGiven.upgmcfreshbox != 1);
}

// A machine that the room lacks at first, and its better one
void TSHOffers::OfferMachine(TField field, int machine, int better, bool isNew) {
    // The field is 0 for none, 1 for the machine and 2 for the better one. Owned 2 and given 0
    // charges both prices; owned 2 and given 1 charges only the better one's.
    const int owned = mOwned.*field;
    if (owned == 0) {
        Offer(machine, isNew);
        Drop({better});
    } else if (owned == 1 || owned == 2) {
        if (owned == 1) Offer(better, HasChanged(field));
        Own(machine, mGiven.*field == 0);
        if (machine != U::kWarmer) Drop({machine}); // the second warmer stands beside the first
        if (owned == 2) Own(better, mGiven.*field != 2);
    }
}

void TSHOffers::OfferMachines() {
    const auto offerBetter = [this](TField field, int better) { // of one that came with a level
        if (mOwned.*field == 0) Drop({better});
        if (mOwned.*field == 1) Offer(better, HasChanged(field));
        if (mOwned.*field == 2) Own(better, mGiven.*field < 2);
    };
    offerBetter(&L::upgmeatchopper, U::kGrinderSpeed);
    offerBetter(&L::upgmeatplace, U::kGrinderBowl);

    if (mOwned.upgcola == 0) {
        Offer(U::kSecondTap);
        Drop({U::kTapSpeed});
    } else if (mOwned.upgcola == 1 || mOwned.upgcola == 2) {
        Own(U::kSecondTap, mGiven.upgcola != 2);
        if (mOwned.upgcola == 1)
            mOffers.insert(mOffers.begin(), {U::kTapSpeed, false});
        else
            Own(U::kTapSpeed, mGiven.upgcola != 2);
        Drop({U::kSecondTap});
    }

    constexpr int    kFirstCoffee = 7; // it is there before, and now pointed out
    const TUserData* progress = TUserData::GetInstance();
    OfferMachine(&L::upgchili, U::kChili, U::kChiliSpeed, false);
    OfferMachine(&L::upgjukebox, U::kJukebox, U::kJukeboxSpeed, false);
    OfferMachine(&L::upgcoffee, U::kCoffee, U::kCoffeeSpeed,
                 progress->mLevelInWorld != 2 && progress->GetCurrLevelNum() == kFirstCoffee);
    OfferMachine(&L::upgheater, U::kWarmer, U::kSecondWarmer, false);
}

void TSHOffers::OfferStations() {
    if (TUserData::GetInstance()->GetWorld() == kWorldPirateShip) {
        Drop({U::kSecondStove, U::kThirdStove, U::kStoveSpeed});
        OfferMachine(&L::upggarnishst2, U::kFryer, U::kFryerSpeed, false);
        return;
    }
    Drop({U::kFryer, U::kFryerSpeed});
    if (mOwned.upgmeatst2 == 0) {
        Offer(U::kSecondStove);
        Drop({U::kThirdStove, U::kStoveSpeed});
    } else {
        // Own() charges for the stove and marks it; a Drop() further down may take it out of the
        // picture again, but the charge remains.
        Own(U::kSecondStove, mGiven.upgmeatst2 == 0);
        if (mOwned.upgmeatst3 == 0) {
            Offer(U::kThirdStove, HasChanged(&L::upgmeatst2));
            Drop({U::kSecondStove, U::kStoveSpeed});
        } else {
            Own(U::kThirdStove, mGiven.upgmeatst3 == 0);
        }
    }
    if (mOwned.upgmeatst3 == 0) return;
    if (mOwned.upgmeatst1 == 1) {
        Offer(U::kStoveSpeed, HasChanged(&L::upgmeatst3));
        Drop({U::kSecondStove, U::kThirdStove});
    } else if (mOwned.upgmeatst1 == 2) {
        Own(U::kStoveSpeed, mGiven.upgmeatst1 < 2);
    }
}

void TSHOffers::OfferSafeFlames() {
    const bool   isShip = TUserData::GetInstance()->GetWorld() == kWorldPirateShip;
    const TField speed = isShip ? &L::upggarnishst2 : &L::upgmeatst1; // which comes before
    if (mOwned.upgstovesafeflames == 1) {
        Own(U::kSafeFlames, mGiven.upgstovesafeflames != 1);
    } else if (mOwned.*speed == 2 && U::GetCost(U::kSafeFlames) != U::kNotForSale) {
        // The price is tested in the condition above, because the last Drop() would otherwise hide
        // the stoves for an offer that the constructor then removes.
        Offer(U::kSafeFlames, HasChanged(speed));
    } else {
        Drop({U::kSafeFlames});
        return;
    }
    Drop({U::kSecondStove, U::kThirdStove, U::kStoveSpeed});
}

// The two alternatives must follow the heading directly in the list of ids, since the field stores
// which was taken: 2 in upgwall means kWall + 2. Once one is owned, the choice is not offered
// again.
void TSHOffers::OfferChoice(int upgrade, TField field) {
    const int owned = mOwned.*field;
    if (owned == 0)
        mOffers.push_back({upgrade, false, {upgrade + 1, upgrade + 2}});
    else if (owned == 1 || owned == 2)
        Own(upgrade + owned, mGiven.*field != owned);
}

void TSHOffers::OfferDecorations() {
    OfferChoice(U::kKitchenFloor, &L::upgfloorkitchen);
    OfferChoice(U::kCarpet, &L::upgfloordecor);
    OfferChoice(U::kFloor, &L::upgfloor);
    OfferChoice(U::kWall, &L::upgwall);
    OfferChoice(U::kDecoration1, &L::upginterior01);
    OfferChoice(U::kDecoration2, &L::upginterior02);
    OfferChoice(U::kDecoration3, &L::upginterior03);
}

bool TSHOffers::HasNew() const {
    return std::any_of(mOffers.begin(), mOffers.end(), [](const TOffer& offer) { return offer.isNew; });
}

// Who comes again before the same evening still has what was bought for it.
void TSHOffers::TakeAgain() {
    const TUserData*      progress = TUserData::GetInstance();
    // Take() is used instead of Buy() so that the metrics do not get these purchases again. A step
    // that is not offered now, or is too dear, is passed over.
    const TLevelUpgrades& bought = progress->GetBlock().levels[size_t(progress->GetCurrLevelNum())];
    for (int upgrade = 0; upgrade < U::kCount; ++upgrade)
        if (U::IsStepTo(upgrade, mOwned, bought)) Take(upgrade);
}

// Buying

bool TSHOffers::Take(int upgrade) {
    // All tests come before the first change, so false leaves money, offers and record as they
    // were. A price equal to mCash is accepted. Erasing a choice also withdraws the alternative
    // that was not taken.
    const auto offer = std::find_if(mOffers.begin(), mOffers.end(),
                                    [upgrade](const TOffer& each) { return each.Has(upgrade); });
    const int  cost = U::GetCost(upgrade);
    if (offer == mOffers.end() || cost == U::kNotForSale || cost > mCash) return false;
    mCash -= cost;
    mOffers.erase(offer);
    if (mLooks[size_t(upgrade)] != kAbsent) mLooks[size_t(upgrade)] = kBought;
    U::Apply(upgrade, TUserData::GetInstance()->mLevel);
    return true;
}

bool TSHOffers::Buy(int upgrade) {
    if (!Take(upgrade)) return false;
    // mCash is already reduced here: 500 before a purchase of 200 is reported as 300.
    TMetrics::PurchaseItem(U::GetMetricName(upgrade), TUserData::GetInstance()->GetCurrLevelNum(), mCash,
                           U::GetCost(upgrade));
    return true;
}

void TSHOffers::SaveChanges() {
    TUserData* progress = TUserData::GetInstance();
    // Storing comes first, because Reset() returns to the stored record and would undo the
    // purchases.
    progress->UpdateLevelData(true);
    Reset();
}

TSHOffers::~TSHOffers() {
    if (TUserData::GetInstance()) Reset();
}

// The record of the level to come, as it is stored
void TSHOffers::Reset() {
    TUserData* progress = TUserData::GetInstance();
    progress->SetCurrLevelNum(unsigned(progress->GetCurrLevelNum()));
}
