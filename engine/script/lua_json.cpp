/*
 * Turns the table a TLuaTable holds into JSON text, and JSON text into a table. TJsonWriter walks
 * the values recursively on the Lua stack and appends to one string. TJsonReader goes through its
 * text once, from mNext towards mEnd, and builds the values on the stack. Both limit their depth,
 * but the writer puts null for a table that is too deep while the reader gives up the whole text.
 */
#include "engine/core/utf8.h"
#include "engine/script/lua_table.h"
#include "engine/script/lua_value.h"

#include <optional>

namespace OV51 {

namespace {

// The writer turns a table with 100 open ones around it into null; the reader fails at a value
// with 101 around it.
constexpr int kDeepest = 100; // tables within tables, either way

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

const char* SkipDigits(const char* p) {
    while (IsDigit(*p)) ++p;
    return p;
}

// -?(0|[1-9][0-9]*)(\.[0-9]+)?([eE][+-]?[0-9]+)?
bool IsJsonNumber(const char* p) {
    if (*p == '-') ++p;
    if (!IsDigit(*p)) return false;
    // A leading 0 stands alone: for "007" p stops at the second 0 and the last test fails, while
    // "0.5" and "-10e+3" pass.
    p = *p == '0' ? p + 1 : SkipDigits(p);
    if (*p == '.') {
        if (!IsDigit(p[1])) return false;
        p = SkipDigits(p + 1);
    }
    if (*p == 'e' || *p == 'E') {
        ++p;
        if (*p == '+' || *p == '-') ++p;
        if (!IsDigit(*p)) return false;
        p = SkipDigits(p);
    }
    return *p == 0;
}

// The Write methods leave the stack as high as they found it, which the walks through arrays and
// objects rely on. Types that JSON has no form for, such as functions, become null.
class TJsonWriter {
public:
    explicit TJsonWriter(lua_State* state)
        : mState(state) {}

    // The value on top of the stack, which stays there.
    void WriteValue() {
        size_t length = 0;
        switch (lua_type(mState, -1)) {
        case LUA_TBOOLEAN:
            mText += lua_toboolean(mState, -1) ? "true" : "false";
            break;
        case LUA_TNUMBER: {
            const double number = lua_tonumber(mState, -1);
            if (std::isfinite(number))
                WriteAsText(false);
            else
                mText += "null";
            break;
        }
        case LUA_TSTRING: {
            const char* text = lua_tolstring(mState, -1, &length);
            // A text that reads as a JSON number goes without quotes: "12" becomes 12, while "012"
            // stays quoted. IsJsonNumber stops at a zero byte, so a text with one inside is quoted
            // without asking it.
            WriteAsText(strlen(text) != length || !IsJsonNumber(text));
            break;
        }
        case LUA_TTABLE:
            WriteTable();
            break;
        default:
            mText += "null";
        }
    }

    str GetText() const { return str(mText); }

private:
    // Works on a copy: turning a number into a text in place would break the walk through its table.
    void WriteAsText(bool quoted, int index = -1) {
        lua_pushvalue(mState, index);
        size_t      length = 0;
        const char* text = lua_tolstring(mState, -1, &length);
        if (quoted)
            WriteQuoted(text, length);
        else
            mText.append(text, length);
        lua_pop(mState, 1);
    }

    void WriteQuoted(const char* text, size_t length) {
        mText += '"';
        // A key that is neither text nor number has a null text here and is written as "".
        for (size_t i = 0; text && i < length; ++i) {
            const char c = text[i];
            if (c == '"' || c == '\\') {
                mText += '\\';
                mText += c;
            } else if (const char* escape = c ? strchr("\bb\tt\nn\ff\rr", c) : nullptr; escape && c < ' ') {
                // escape points at a control character followed by its letter, so a tab gives \t.
                // A plain t is found in that string too, and the test against ' ' keeps it out of
                // this branch.
                mText += '\\';
                mText += escape[1];
            } else if (static_cast<unsigned char>(c) < ' ') {
                char code[8];
                snprintf(code, sizeof code, "\\u%04x", unsigned(c));
                mText += code;
            } else {
                mText += c;
            }
        }
        mText += '"';
    }

    void WriteTable() {
        const void* table = lua_topointer(mState, -1);
        // mOpen holds only the tables around this one, so a table met twice side by side is
        // written both times, while one inside itself becomes null. Room on the stack is asked for
        // at each level because the open tables keep their slots.
        if (mOpen.size() >= kDeepest || std::find(mOpen.begin(), mOpen.end(), table) != mOpen.end() ||
            !lua_checkstack(mState, 6)) {
            mText += "null";
            return;
        }
        mOpen.push_back(table);
        lua_rawgeti(mState, -1, 1);
        // Item 1 decides: with it the table is an array that ends at the first nil, and its other
        // keys are not written. An empty table is therefore an object.
        const bool isArray = !lua_isnil(mState, -1);
        lua_pop(mState, 1);
        if (isArray)
            WriteArray();
        else
            WriteObject();
        mOpen.pop_back();
    }

    void WriteArray() {
        mText += "[ ";
        for (int i = 1;; ++i) {
            lua_rawgeti(mState, -1, i);
            if (lua_isnil(mState, -1)) break;
            if (i > 1) mText += ", ";
            WriteValue();
            lua_pop(mState, 1);
        }
        lua_pop(mState, 1);
        mText += " ]";
    }

    void WriteObject() {
        mText += "{ ";
        bool first = true;
        // lua_next goes on from the key it gave before, so the pop takes only the value and leaves
        // that key on top.
        for (lua_pushnil(mState); lua_next(mState, -2); lua_pop(mState, 1)) {
            if (!first) mText += ", ";
            first = false;
            WriteAsText(true, -2);
            mText += ':';
            WriteValue();
        }
        mText += " }";
    }

    lua_State*               mState;
    std::string              mText;
    std::vector<const void*> mOpen; // the tables around the value; one that holds itself would have no end
};

// A failure travels up through all levels as false or nullopt, and neither the position nor the
// stack is put back on the way; JsonParse clears the stack.
class TJsonReader {
public:
    TJsonReader(lua_State* state, const str& text)
        : mState(state)
        , mText(text)
        , mNext(mText.get_utf8())
        , mEnd(mNext + mText.bytes()) {}

    // Pushes one value. After a failure the stack holds whatever was begun.
    bool ReadValue(int depth = 0) {
        SkipSpace();
        if (depth > kDeepest || !lua_checkstack(mState, 6)) return false;
        const char c = Peek();
        if (c == '"') {
            const auto text = ReadString();
            if (text) lua_pushlstring(mState, text->data(), text->size());
            return text.has_value();
        }
        if (c == '-' || IsDigit(c)) {
            char* end;
            lua_pushnumber(mState, strtod(mNext, &end));
            // A lone '-' moves end nowhere and counts as a failure.
            const bool read = end > mNext;
            mNext = end;
            return read;
        }
        if (c == '[') return ReadArray(depth);
        if (c == '{') return ReadObject(depth);
        if (ReadWord("true")) {
            lua_pushboolean(mState, true);
            return true;
        }
        // A Lua table has no place for nil.
        if (!ReadWord("false") && !ReadWord("null")) return false;
        // null becomes false too, so [1, null, 3] keeps three items instead of a hole at 2.
        lua_pushboolean(mState, false);
        return true;
    }

private:
    // The 0 at the end matches no character that callers look for, so they need no range test of
    // their own.
    char Peek() const { return mNext < mEnd ? *mNext : 0; }

    void SkipSpace() {
        while (mNext < mEnd && (*mNext == ' ' || (*mNext >= '\t' && *mNext <= '\r'))) ++mNext;
    }

    bool Take(char c) {
        SkipSpace();
        if (Peek() != c) return false;
        ++mNext;
        return true;
    }

    bool ReadWord(const char* word) {
        const size_t length = strlen(word);
        if (size_t(mEnd - mNext) < length || memcmp(mNext, word, length) != 0) return false;
        mNext += length;
        return true;
    }

    bool ReadArray(int depth) {
        Take('[');
        lua_newtable(mState);
        if (Take(']')) return true;
        // A value must follow a comma: "[1,]" fails because ReadValue finds none at ']'.
        for (int i = 1; ReadValue(depth + 1); ++i) {
            lua_rawseti(mState, -2, i);
            if (Take(']')) return true;
            if (!Take(',')) return false;
        }
        return false;
    }

    bool ReadObject(int depth) {
        Take('{');
        lua_newtable(mState);
        if (Take('}')) return true;
        for (;;) {
            SkipSpace();
            const auto name = ReadString();
            if (!name || !Take(':')) return false;
            lua_pushlstring(mState, name->data(), name->size());
            if (!ReadValue(depth + 1)) return false;
            // Takes the name and value off and leaves the table on top. Of two equal names the
            // later value stays.
            lua_rawset(mState, -3);
            if (Take('}')) return true;
            if (!Take(',')) return false;
        }
    }

    std::optional<std::string> ReadString() {
        if (Peek() != '"') return std::nullopt;
        ++mNext;
        std::string text;
        while (mNext < mEnd) {
            const char c = *mNext++;
            if (c == '"') return text;
            if (c != '\\') {
                text += c;
                continue;
            }
            const char escaped = Peek();
            if (!escaped) return std::nullopt;
            ++mNext;
            if (escaped == 'u') {
                if (!ReadCodePoint(&text)) return std::nullopt;
            } else if (const char* code = strchr("\"\"\\\\b\bf\fn\nr\rt\t", escaped);
                       code && escaped >= ' ') {
                // Here a letter comes before its result: n is followed by a line feed. A raw
                // control character would be found as the second half of a pair, hence the test
                // against ' '.
                text += code[1];
            } else {
                return std::nullopt;
            }
        }
        return std::nullopt;
    }

    bool ReadCodePoint(std::string* text) {
        unsigned code;
        if (!ReadHex(&code)) return false;
        if (code >= 0xd800 && code < 0xdc00 && ReadWord("\\u")) { // the first half of a pair
            unsigned low;
            if (!ReadHex(&low)) return false;
            // Each half carries ten bits: d83d and de00 give 0x10000 + (0x3d << 10) + 0x200 =
            // 0x1f600.
            code = 0x10000 + ((code - 0xd800) << 10) + ((low - 0xdc00) & 0x3ff);
        }
        char utf8[8];
        text->append(utf8, size_t(qk_utf8::to_utf8(code, utf8)));
        return true;
    }

    bool ReadHex(unsigned* code) {
        if (mEnd - mNext < 4) return false;
        *code = 0;
        for (int i = 0; i < 4; ++i) {
            const char c = *mNext++;
            // The step after this sets bit 0x20 to make a capital small, so F and f both give 15.
            if (!isxdigit(static_cast<unsigned char>(c))) return false;
            *code = *code << 4 | unsigned(IsDigit(c) ? c - '0' : (c | 0x20) - 'a' + 10);
        }
        return true;
    }

    lua_State*  mState;
    // Declared before mNext and mEnd, which are initialised from it and point into its text.
    const str   mText;
    const char* mNext;
    const char* mEnd;
};

} // namespace

str TLuaTable::JsonStringify() const {
    lua_State* state = GetLuaState();
    if (!state) return str();
    luaL_checkstack(state, 4, nullptr);
    Push(state);
    TJsonWriter writer(state);
    writer.WriteValue();
    lua_pop(state, 1);
    return writer.GetText();
}

std::unique_ptr<TLuaTable> TLuaTable::JsonParse(lua_State* state, const str& text) {
    luaL_checkstack(state, 4, nullptr);
    // A failed read can leave half-built tables of several levels behind; going back to this
    // height drops them all before the empty table is pushed.
    const int top = lua_gettop(state);
    if (!TJsonReader(state, text).ReadValue()) {
        lua_settop(state, top);
        lua_newtable(state);
    }
    return std::make_unique<TLuaTable>(state);
}

} // namespace OV51
