/*
 * Holds the table that links each saved number of a level to its key, and the merge of upgrades
 * that walks it. An entry has the key, a pointer to the member and a flag for what passes on, so
 * code can go through a record without naming its fields. RaiseUpgrades uses the flag to pick the
 * entries it touches. The table describes the type, not a record, so one copy serves all.
 */
#include "game/data/level_data.h"

const std::vector<TLevelData::TSavedField>& TLevelData::GetSavedFields() {
// The field's name is the key too: OWNED(upgcoffee) becomes {"upgcoffee", &TLevelData::upgcoffee,
// true}. Renaming a field therefore changes the key, and a value saved under the old one is no
// longer found. The pointer is to an int member, so a float such as apprenticeRatio does not fit.
#define OWNED(name)                                                                                          \
    { #name, &TLevelData::name, true }
// burncount is entered this way although it is a member of TLevelUpgrades: CopyUpgrades carries it
// over with the struct, RaiseUpgrades leaves it alone.
#define RESULT(name)                                                                                         \
    { #name, &TLevelData::name, false }
    // Built on the first call and kept, so later calls return the same list. A field that is
    // missing here, as phone and the apprentice's meter are, does not reach code that goes by this
    // list.
    static const std::vector<TSavedField> fields = {OWNED(upgquilla),
                                                    OWNED(upgyolvie),
                                                    OWNED(upgcoffee),
                                                    OWNED(upgdonut),
                                                    OWNED(upgyoghurt1),
                                                    OWNED(upgyoghurt2),
                                                    OWNED(upgdessert),
                                                    OWNED(upggarnishst1),
                                                    OWNED(upggarnishst2),
                                                    OWNED(upgmeatst1),
                                                    OWNED(upgmeatst2),
                                                    OWNED(upgmeatst3),
                                                    OWNED(upgvegetplace),
                                                    OWNED(upgfruit1),
                                                    OWNED(upgfruit2),
                                                    OWNED(upgvegetprod1),
                                                    OWNED(upgvegetprod2),
                                                    OWNED(upggarnishprod1),
                                                    OWNED(upggarnishprod2),
                                                    OWNED(upggarnishprod3),
                                                    OWNED(upgmeatprod1),
                                                    OWNED(upgmeatprod2),
                                                    OWNED(upgmeatprod3),
                                                    OWNED(upgsouse1),
                                                    OWNED(upgsouse2),
                                                    OWNED(upgchili),
                                                    OWNED(upgjukebox),
                                                    OWNED(upginterior01),
                                                    OWNED(upginterior02),
                                                    OWNED(upginterior03),
                                                    OWNED(upgfloorkitchen),
                                                    OWNED(upgfloordecor),
                                                    OWNED(upgfloor),
                                                    OWNED(upgwall),
                                                    OWNED(counters),
                                                    OWNED(upgmeatchopper),
                                                    OWNED(upgmeatplace),
                                                    OWNED(upgapprentice),
                                                    OWNED(upgmcfreshbox),
                                                    OWNED(upgstovesafeflames),
                                                    OWNED(upgmrbakeware),
                                                    OWNED(upgcola),
                                                    OWNED(upgheater),

                                                    RESULT(burncount),
                                                    RESULT(levelscore),
                                                    RESULT(levelhighscore),
                                                    RESULT(expertcollected),
                                                    RESULT(customerstotal),
                                                    RESULT(customersserved),
                                                    RESULT(customerslostontable),
                                                    RESULT(customerslostonqueue),
                                                    RESULT(customerslostondrivethrough),
                                                    RESULT(carstotal),
                                                    RESULT(carsserved),
                                                    RESULT(carslost),
                                                    RESULT(dishday1type),
                                                    RESULT(dishday1count),
                                                    RESULT(dishday2type),
                                                    RESULT(dishday2count),
                                                    RESULT(shopwaits)};
#undef RESULT
#undef OWNED
    return fields;
}

// Takes the larger of both values, field by field: 0 here and 2 before gives 2, 3 here and 1
// before stays 3. Nothing is lowered, and a second call with the same record changes nothing.
void TLevelData::RaiseUpgrades(const TLevelData& before) {
    // value is a pointer to a member, so ->* and .* read the same field in both records. Scores,
    // counts and shopwaits fail the flag and stay this level's own.
    for (const auto& [key, value, isOwned] : GetSavedFields())
        if (isOwned) this->*value = std::max(this->*value, before.*value);
}
