/*
 * Ties enum values to the text that stands for them in files and paths. Each FillTags hands its
 * list to Fill, which registers the entries under rising numbers in the given table, while
 * GetWorldFolder reads an array directly. A tag's place in its list decides its value, so the
 * lists must follow the order of the enums.
 */
#include "game/data/enums.h"

using OV51::str;

// The folders stand in the order of eWorld. The range check comes before the lookup, so a value
// such as 6 reads nothing past the array and gives an empty name.
str GetWorldFolder(eWorld world) {
    static constexpr const char* kFolders[kWorldCount] = {"pirate_ship", "log_ride", "haunted_house",
                                                          "submarine",   "tree_top", "gold_mine"};
    return world >= 0 && world < kWorldCount ? kFolders[world] : "";
}

// The tags in the order of the values, from the first one on; an empty one is left out.
template <class E, size_t count>
static void Fill(TagTable<E>* table, int first, const char* const (&tags)[count]) {
    // "potato_raw" has index 7 and the first product is 1, so it becomes 8, kProductPotatoRaw. A
    // skipped entry still uses up its number.
    for (size_t i = 0; i < count; ++i)
        if (*tags[i]) table->registerTag(E(first + int(i)), tags[i]);
}

void FillTags(TagTable<eProduct>* table) {
    static constexpr const char* kTags[] = {
        "coffee",
        "cola",
        "ice",
        "dessert",
        "snack",
        "souse_white",
        "souse_red",
        "potato_raw",
        "potato_bad",
        "potato",
        "meat_raw",
        "meat_bad",
        "meat",
        "cutlet_raw",
        "cutlet_bad",
        "cutlet",
        "bread_for_soup",
        "bread_for_meat",
        "soup_clam_raw",
        "soup_clam",
        "soup_clam_bad",
        "soup_tomato_raw",
        "soup_tomato",
        "soup_tomato_bad",
        "spaghetti_raw",
        "spaghetti_bad",
        "spaghetti",
        "meatballs_raw",
        "meatballs",
        "meatballs_bad",
        "brown_eyes",
        "green_eyes",
        "salad_green",
        "salad_red",
        "orange_juice",
        "green_juice",
        "ham",
        "lettuce",
        "tomato",
        "white_bread",
        "brown_bread",
        "rice",
        "rice_raw",
        "rice_bad",
        "diced_pork_raw",
        "diced_pork_bad",
        "diced_pork",
        "skewer",
        "kebab_raw",
        "kebab_bad",
        "kebab",
        "egg_raw",
        "egg_bad",
        "egg",
        "biscuit",
        "beans1_raw",
        "beans1_bad",
        "beans1",
        "beans2_raw",
        "beans2_bad",
        "beans2",
        "dirty_plate",
        "dirty_glass",
    };
    // Values begin at 1, so the count equals the last one, 63. This catches a tag too few or too
    // many, but not two that have changed places.
    static_assert(std::size(kTags) == kProductDirtyGlass);
    Fill(table, kProductCoffee, kTags);
}

void FillTags(TagTable<eObjectID>* table) {
    static constexpr const char* kTags[] = {
        "quilla",
        "apprentice",
        "customer",
        "car",
        "customer_group",
        "customer_place",
        "car_place",
        "phone",
        "jukebox",
        "source",
        "station",
        "trigger",
        "button",
        "cola",
        "chili",
        "meat_chopper",
        "minced_meat",
        "stove",
        "granny",
        "simple_granny",
        "",
        "",
        "trashbin",
        "food_holder",
        "dish_of_the_day",
        "granny_primus",
        "help_caller",
        "room",
        "customer_queue",
        "cloud",
        "car_cloud",
        "quality_request",
    };
    static_assert(std::size(kTags) == kObjectQualityRequest);
    Fill(table, kObjectQuilla, kTags);
}

void FillTags(TagTable<eDirection>* table) {
    // Starts from 0, unlike the other two lists.
    Fill(table, kDirectionLeft, {"left", "right", "up", "down"});
}
