/*
 * Keeps texts by label, reads them from the rows of an XML spreadsheet and fills their
 * placeholders. Loading goes through AddRows, which takes the first two cells of each row as label
 * and text. GetString looks up a label and passes its text to FormatString, which copies what lies
 * between percent signs and leaves each placeholder to AppendPlaceholder. Inserted texts are not
 * searched for placeholders again, so labels that name each other cannot loop.
 */
#include "engine/text/string_table.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/xml.h"

#include <string_view>

namespace OV51 {

namespace {

constexpr std::string_view kRow = "<Row", kCell = "<Data";

// Takes the text of the next cell off the row; false when there is none or it is not closed.
bool TakeCell(std::string_view* row, str* text) {
    // The opening tag may carry attributes, so the text begins after its '>' and ends at the next
    // '<'.
    size_t begin = row->find(kCell);
    if (begin == row->npos) return false;
    begin = row->find('>', begin);
    if (begin == row->npos) return false;
    const size_t end = row->find('<', ++begin);
    if (end == row->npos) return false;
    *text = DecodeXmlString(str(row->data() + begin, end - begin));
    // The row now starts behind this text, and the next call finds the next cell.
    row->remove_prefix(end);
    return true;
}

// The test of a translation's reach: every text that comes from the table shows as x's.
str TestText(const str& text) {
    std::string result(size_t(text.bytes()), 'x');
    const int   length = text.length_u();
    for (int i = 0; i < length; ++i)
        if (text[i] == ' ') result[size_t(i)] = ' ';
    return result;
}

} // namespace

bool TStringTable::LoadStringTable(const str& fileName) {
    // The table is emptied before the file is read, so a failed load leaves no texts; a failed
    // merge leaves the table as it was.
    mTexts.clear();
    return MergeStringTable(fileName);
}

bool TStringTable::MergeStringTable(const str& fileName) {
    str text;
    if (!ReadXmlText(&text, fileName)) return false;
    AddRows(text);
    return true;
}

void TStringTable::AddRows(const str& text) {
    const std::string_view all(text.get_utf8(), size_t(text.bytes()));
    for (size_t begin = all.find(kRow); begin != all.npos;) {
        const size_t     next = all.find(kRow, begin + kRow.size());
        // The view ends where the next row begins, so that a row with a single cell cannot take
        // its text from the following row. Such a label gets an empty text.
        std::string_view row = all.substr(begin, next == all.npos ? next : next - begin);
        str              label, value;
        if (TakeCell(&row, &label)) {
            TakeCell(&row, &value);
            mTexts[label] = value;
        }
        begin = next;
    }
}

str TStringTable::GetString(const str& label, str a1, str a2, str a3, str a4, str a5) const {
    const str args[] = {std::move(a1), std::move(a2), std::move(a3), std::move(a4), std::move(a5)};
    return GetString(label, 5, args);
}

str TStringTable::GetString(const str& label, unsigned argCount, const str* args) const {
    const auto found = mTexts.find(label);
    bool       success = found != mTexts.end();
    str        text;
    // FormatString can only lower success, which is true at this point.
    if (success) text = FormatString(found->second, argCount, args, &success);
    if (!success) {
        qkWriteDbg(" ##### : Missing string for label '" + label + "'");
        return "#####";
    }
    // Asked once, at the first text found; a later change of the setting has no effect.
    static const bool stringTest = TPlatform::IsEnabled("stringtest");
    return stringTest ? TestText(text) : text;
}

str TStringTable::FormatString(const str& text, unsigned argCount, const str* args, bool* success) const {
    const std::string_view all(text.get_utf8(), size_t(text.bytes()));
    std::string            result;
    for (size_t at = 0; at < all.size();) {
        const size_t open = all.find('%', at);
        result += all.substr(at, open - at);
        if (open == all.npos) break;
        const size_t close = all.find('%', open + 1);
        if (close == all.npos) {
            qkWriteDbg("Non-matched percent (%) escape found in '" + text + "'");
            // A percent sign without a partner is kept along with the rest of the text, and this
            // does not count as a failure.
            result += all.substr(open);
            break;
        }
        const str name(all.data() + open + 1, close - open - 1);
        // After a failure the remaining placeholders are still filled. A caller that passes no
        // success gets the text without the failed ones.
        if (!AppendPlaceholder(name, argCount, args, &result) && success) *success = false;
        at = close + 1;
    }
    return result;
}

bool TStringTable::AppendPlaceholder(const str& name, unsigned argCount, const str* args,
                                     std::string* result) const {
    if (name.empty()) {
        *result += '%';
        return true;
    }
    // One character that is no digit makes the name a label: %12% is an argument, %12a% a label.
    if (name.find_first_not_of("0123456789") >= 0) return AppendLabel(name, result);

    const unsigned long number = name.to_uint();
    if (number < 1 || number > argCount) return false;
    const str& arg = args[number - 1];
    if (arg[0] != '%') {
        *result += arg.to_string();
        return true;
    }
    // The argument "%gold%" inserts the text of gold and "%%" a percent sign. A lone "%", or
    // "%gold" without its end, fails.
    if (arg.bytes() < 2 || arg[-1] != '%') return false;
    if (arg.bytes() > 2) return AppendLabel(arg.substr(1, arg.length_u() - 2), result);
    *result += '%';
    return true;
}

bool TStringTable::AppendLabel(const str& label, std::string* result) const {
    const auto found = mTexts.find(label);
    if (found == mTexts.end()) return false;
    *result += found->second.to_string();
    return true;
}

} // namespace OV51
