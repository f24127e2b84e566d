#pragma once

#include "game/data/level_data.h"
#include "game/shop/upgrades.h"

#include <array>
#include <vector>

// One visit to the shop, as far as it is trade: what is offered, what stands in the room already, what money is left. It
// begins with what the player owned on the evening before and changes the record of the level to come; whoever leaves
// without SaveChanges() has bought nothing. What that level has no use for is neither offered nor shown.
//
// Nobody keeps a balance. The money is what this world's evenings have earned, less the price of all that the player owns;
// so what is bought must not be charged to those who got it otherwise.
class TSHOffers {
public:
    struct TOffer {
        int              upgrade;
        bool             isNew;             // it could not be had before
        std::vector<int> alternatives = {}; // one of these is bought, never the upgrade itself

        bool Has(int id) const;
    };
    enum ELook { kAbsent, kBefore, kBought }; // in the picture of the room

    TSHOffers();
    ~TSHOffers();
    TSHOffers(const TSHOffers&) = delete;
    TSHOffers& operator=(const TSHOffers&) = delete;

    const std::vector<TOffer>& GetOffers() const { return mOffers; }
    ELook                      GetLook(int upgrade) const { return mLooks[size_t(upgrade)]; }
    int                        GetCash() const { return mCash; }
    bool                       HasNew() const;

    bool Buy(int upgrade); // false: it is not offered, or too dear
    void SaveChanges();    // the player goes on with what was bought

private:
    using TField = int TLevelUpgrades::*;

    void Offer(int upgrade, bool isNew = false);
    void OfferChoice(int upgrade, TField field); // of the next two
    void Own(int upgrade, bool isPaid);
    void Drop(std::initializer_list<int> upgrades);
    bool HasChanged(TField field) const; // during the last evening

    void OfferHeroine();
    void OfferApprentice();
    void OfferCook();
    void OfferMachines();
    void OfferMachine(TField field, int machine, int better, bool isNew);
    void OfferStations();
    void OfferSafeFlames();
    void OfferDecorations();
    void TakeAgain();
    bool Take(int upgrade);
    void Reset();

    const TLevelData mOwned; // before the visit
    const TLevelData mGiven; // what a player of this world owns without buying

    std::vector<TOffer>                    mOffers;
    std::array<ELook, TSHUpgrades::kCount> mLooks;
    int                                    mCash;
};
