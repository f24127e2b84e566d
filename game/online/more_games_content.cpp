/*
 * Turns the JSON text into announcements and campaigns, and picks the ones that hold at the
 * moment. Parse goes down the tree through ReadList and a Read overload for each kind of object;
 * these are chained with &&, so the first wrong value ends the whole reading. The getters take the
 * first entry whose time has come, so the order in the file is the order of preference. Parse
 * appends to the lists and doesn't clear them, so it needs a fresh object.
 */
#include "game/online/more_games_content.h"

#include "engine/files/json.h"
#include "game/data/stamps.h"

#include <algorithm>

using namespace OV51;

using TContent = TMoreGamesContent;

// Reading: each function is false when the value is not what it has to be.

static bool Read(const Json::Value& object, const char* key, str* text) {
    // The target keeps its old text when the value is missing.
    const std::optional<str> found = JsonText(object, key);
    if (found) *text = *found;
    return found.has_value();
}

// An empty array passes. The item is added before it is read, so a failure leaves an unfinished
// one at the end. Which Read is meant is settled by the item's type on instantiation, so the
// overloads can stand further down.
template <class T>
static bool ReadList(const Json::Value* list, std::vector<T>* items) {
    return list && list->isArray() && std::all_of(list->begin(), list->end(), [&](const Json::Value& item) {
               return Read(item, &items->emplace_back());
           });
}

// A null list is fine and adds nothing, but one that is there and is no array, or has a bad item,
// still fails.
template <class T>
static bool ReadListIfAny(const Json::Value* list, std::vector<T>* items) {
    return !list || ReadList(list, items);
}

// Only the first condition has to be whole: a later one that is not never holds.
static bool ReadConditions(const Json::Value& object, TContent::TEntry* entry) {
    const Json::Value* conditions = JsonMember(object, "conditions");
    if (!conditions) return true;
    if (!conditions->isArray()) return false;
    // From here on an empty array differs from a missing one: with no range to match, the entry is
    // never active, while an entry without the member always is.
    entry->conditions.emplace();
    for (const Json::Value& condition : *conditions) {
        const Json::Value*       date = JsonMember(condition, "date");
        TContent::TEntry::TTimes times;
        // Good, bad, good keeps two ranges and succeeds; a bad one at the front finds the list
        // still empty and fails the entry.
        if (date && Read(*date, "startdate", &times.start) && Read(*date, "enddate", &times.end))
            entry->conditions->push_back(times);
        else if (entry->conditions->empty())
            return false;
    }
    return true;
}

static bool Read(const Json::Value& object, TContent::TAnnouncement* entry) {
    return Read(object, "headline", &entry->headline) && Read(object, "subline", &entry->subline) &&
           Read(object, "campaign", &entry->campaign) && Read(object, "gamename", &entry->gamename) &&
           Read(object, "image", &entry->image) && Read(object, "link", &entry->link) &&
           Read(object, "type", &entry->type) && ReadConditions(object, entry);
}

static bool Read(const Json::Value& object, TContent::TButton* button) {
    return Read(object, "up", &button->up) && Read(object, "down", &button->down) &&
           Read(object, "link", &button->link) && Read(object, "type", &button->type);
}

// The icon is read as a button and needs all four of its texts. The buttons array has to be there
// too, though it may be empty.
static bool Read(const Json::Value& object, TContent::TRow* row) {
    const Json::Value* icon = JsonMember(object, "icon");
    return Read(object, "headline", &row->headline) && Read(object, "subline", &row->subline) &&
           Read(object, "gamename", &row->gamename) && icon && Read(*icon, &row->icon) &&
           ReadList(JsonMember(object, "buttons"), &row->buttons);
}

// A campaign without rows is valid and can still be chosen; the list then has nothing to show.
static bool Read(const Json::Value& object, TContent::TCampaign* entry) {
    return Read(object, "campaign", &entry->campaign) && ReadConditions(object, entry) &&
           ReadListIfAny(JsonMember(object, "row"), &entry->rows);
}

const char* TMoreGamesContent::Parse(const str& text) {
    Json::Value root;
    if (!ParseJson(&root, text)) return "Error moregames json formatting error";
    const Json::Value* list = JsonMember(root, "annoucement"); // the files have always spelled it so
    if (!list || !list->isArray()) return "Missing annoucement array";
    if (!ReadList(list, &announcements)) return "Error moregames.json wrong announcement data";
    list = JsonMember(root, "moregames");
    if (!list || !list->isArray()) return "Missing moregames array";
    if (!ReadList(list, &campaigns)) return "Error moregames.json wrong moregames data";
    return nullptr;
}

// Choosing

bool TMoreGamesContent::TEntry::IsActive() const {
    // The clock is asked on each call, so the same entry can give another answer later.
    return !conditions || std::any_of(conditions->begin(), conditions->end(), [](const TTimes& times) {
        return UIUtilities::IsTimeInRange(times.start, times.end);
    });
}

// The pointer leads into the vector, so it holds only as long as the content lives and its list is
// not changed.
template <class T>
static const T* FirstActive(const std::vector<T>& entries) {
    const auto found = std::find_if(entries.begin(), entries.end(), [](const T& e) { return e.IsActive(); });
    return found == entries.end() ? nullptr : &*found;
}

const TContent::TAnnouncement* TMoreGamesContent::GetAnnouncement() const {
    return FirstActive(announcements);
}

const TContent::TCampaign* TMoreGamesContent::GetCampaign() const {
    return FirstActive(campaigns);
}
