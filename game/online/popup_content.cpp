/*
 * Picks an entry for an id from a JSON file, finds the layout that the entry names, and fills a
 * script template with the values of both. Select chooses the entry, ReadLayout and SelectLayout
 * the layout for the screen, and GetPopup joins them. GetText looks up single texts by the same
 * path, so the windows of a popup get them from the same entry. Failures come out as a null value,
 * an empty script or a space.
 */
#include "game/online/popup_content.h"

#include "engine/core/platform.h"
#include "engine/files/file.h"
#include "engine/files/json.h"

#include <algorithm>
#include <optional>

using namespace OV51;

namespace {

// Null where there is none
Json::Value Member(const Json::Value& value, const char* name) {
    // A null value instead of a pointer lets lookups be chained, as IsCurrent does with the date
    // and its two ends.
    const Json::Value* member = JsonMember(value, name);
    return member ? *member : Json::Value();
}

struct TSize {
    int64_t width, height;
};

// Nothing unless both sides are numbers. They are 64 bits wide because SelectLayout multiplies
// them by the screen's sides.
std::optional<TSize> GetSize(const Json::Value& layout) {
    const TPopupValues          values(layout);
    const TPopupValues::TValue *width = values.Find("size.w"), *height = values.Find("size.h");
    if (!width || !width->isNumber || !height || !height->isNumber) return {};
    return TSize{width->text.to_int(), height->text.to_int()};
}

// How much of the id an entry names; -1: it is for others
int Match(const Json::Value& conditions, const str& id) {
    // Without ids an entry is for everyone and gives 0. For the id "level12" the ids "lev" and
    // "level1" give 6, the longer beginning, and "level12" itself gives 7, the full length.
    const Json::Value ids = Member(conditions, "ids");
    if (ids.isNull()) return 0;
    int best = -1;
    if (!ids.isArray()) return best;
    for (const Json::Value& prefix : ids)
        if (prefix.isString() && id.to_string().starts_with(prefix.asString()))
            best = std::max(best, int(prefix.asString().size()));
    return best;
}

// Comparing as text follows time only because the format runs from year to minute with fixed
// widths, so the dates in the file need it too. Both ends are included, and an end that is missing
// or no string sets no limit.
bool IsCurrent(const Json::Value& conditions, const str& now) {
    const Json::Value date = Member(conditions, "date");
    const Json::Value start = Member(date, "startdate"), end = Member(date, "enddate");
    return !(start.isString() && now.to_string() < start.asString()) &&
           !(end.isString() && now.to_string() > end.asString());
}

} // namespace

Json::Value TPopupContent::Select(const Json::Value& file, const str& id, const str& now) const {
    const Json::Value entries = Member(file, mEntries);
    Json::Value       best;
    int               bestMatch = -1;
    if (!entries.isArray()) return best;
    for (const Json::Value& entry : entries) {
        const Json::Value conditions = Member(entry, "conditions");
        if (!entry.isObject() || (mIsDated && !IsCurrent(conditions, now))) continue;
        const int match = Match(conditions, id);
        // The whole id has matched, so no later entry can be better.
        if (match == id.bytes()) return entry;
        // Drops entries for others, as bestMatch starts at -1, and keeps the first of equals.
        if (match <= bestMatch) continue;
        best = entry;
        bestMatch = match;
    }
    return best;
}

Json::Value TPopupContent::Select(const Json::Value& file, const str& id) const {
    return Select(file, id, TPlatform::FormatTime("%Y%m%d%H%M"));
}

str TPopupContent::GetText(const str& id, const str& key) const {
    const Json::Value entry = Select(ReadJsonFile(mFile), id);
    str               text = TPopupValues(entry).Translate(key);
    // Translate gives back the key when it has no text for it. Only then is the layout read, so
    // the entry's text wins.
    if (text == key) text = TPopupValues(ReadLayout(entry)).Translate(key);
    return text == key ? str(" ") : text;
}

str TPopupContent::GetMessage(const str& key) const {
    const str text = TPopupValues(ReadJsonFile(mMessages)).Translate(key);
    return text == key ? str(" ") : text;
}

str TPopupContent::GetMessageBox(const std::string& source, const str& key) const {
    const Json::Value file = ReadJsonFile(mMessages);
    if (!file.isObject()) return str();
    TPopupValues values(file);
    // The script gets a path and not the text: "emptyemail" becomes "message.emptyemail", the kind
    // of key that GetMessage takes.
    values.Set("popuptext", "message." + key);
    values.Set("scale", GetScale(file));
    return TPopupTemplate(source).Fill(values);
}

str TPopupContent::GetPopup(const std::string& source, const Json::Value& entry, const TPopupValues& own,
                            const std::vector<const char*>& blocks) {
    const Json::Value layout = ReadLayout(entry);
    if (!layout.isObject()) return str();
    // The order is that of precedence: own values and the scale, then the entry, then the layout,
    // as in GetText.
    TPopupValues values = own;
    values.Set("scale", GetScale(layout));
    values.Add(entry);
    values.Add(layout);
    TPopupTemplate popup(source);
    // Blocks are looked up in the entry alone, not in the layout. The entry is surely an object
    // here, which isMember needs, or it could not have named a layout.
    for (const char* block : blocks)
        if (!entry.isMember(block)) popup.LeaveOut(block);
    return popup.Fill(values);
}

Json::Value TPopupContent::ReadJsonFile(const str& name) {
    str         text;
    Json::Value content;
    if (!TFile::ReadAll(name, &text) || !ParseJson(&content, text)) return Json::Value();
    return content;
}

Json::Value TPopupContent::ReadLayout(const Json::Value& entry) {
    const Json::Value file = Member(entry, "template");
    if (!file.isString()) return Json::Value();
    const TPlatform::TDisplayMode display = TPlatform::GetInstance()->GetDisplay();
    return SelectLayout(ReadJsonFile(file.asString()), display.width, display.height);
}

// A single layout is taken whatever its shape. From several, the first with exactly the screen's
// proportions is taken, compared by products to avoid rounding: 640 by 960 fits 1280 by 1920,
// since 640 * 1920 = 960 * 1280.
Json::Value TPopupContent::SelectLayout(const Json::Value& file, int screenWidth, int screenHeight) {
    if (file.isObject()) return file;
    if (!file.isArray()) return Json::Value();
    for (const Json::Value& layout : file)
        if (const auto size = GetSize(layout);
            size && size->width * screenHeight == size->height * screenWidth)
            return layout;
    return Json::Value();
}

str TPopupContent::GetScale(const Json::Value& layout, int screenWidth, int screenHeight) {
    const auto size = GetSize(layout);
    if (!size || size->width <= 0 || size->height <= 0) return "1.000000";
    // The smaller ratio keeps the whole layout visible: 640 by 960 on 1280 by 1800 gives min(2,
    // 1.875), written as "1.875000".
    return str::getFormatted(
        "%f", std::min(float(screenWidth) / float(size->width), float(screenHeight) / float(size->height)));
}

str TPopupContent::GetScale(const Json::Value& layout) {
    const TPlatform::TDisplayMode display = TPlatform::GetInstance()->GetDisplay();
    return GetScale(layout, display.width, display.height);
}
