/*
 * Runs a Lua checker with a set of rules over a bundle and its code folder, and returns the faults
 * in sorted order. CheckBundle makes a fresh Lua state and gives it four globals, with which the
 * scripts list and read files, parse XML and record faults. These functions share one TCheck on
 * CheckBundle's stack, which outlives the Lua state. A script that fails is itself recorded as a
 * fault.
 */
#include "tools/checker/bundle_checker.h"

#include <lua.hpp>
#include <tinyxml.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

static const char kChecker[] =
#include "tools/checker/checker.lua.h"
    ;
static const char kRules[] =
#include "tools/checker/rules.lua.h"
    ;

namespace {

struct TCheck {
    fs::path                 bundle, code;
    std::vector<std::string> faults;
};

// Needs the TCheck pointer as first upvalue, so it works only in closures made as in CheckBundle.
TCheck& Check(lua_State* state) {
    return *static_cast<TCheck*>(lua_touserdata(state, lua_upvalueindex(1)));
}

// "code/menu/a.cpp" lies in the code's folder, everything else in the bundle.
fs::path Path(lua_State* state) {
    const std::string name = luaL_checkstring(state, 1);
    if (name == "code" || name.starts_with("code/"))
        return Check(state).code / name.substr(std::min<size_t>(5, name.size()));
    return Check(state).bundle / name;
}

int Files(lua_State* state) {
    const fs::path           folder = Path(state);
    std::vector<std::string> names;
    std::error_code          missing;
    // With the error code a folder that does not exist gives an empty list instead of an
    // exception.
    for (const auto& entry : fs::recursive_directory_iterator(folder, missing))
        if (entry.is_regular_file())
            names.push_back(entry.path().lexically_relative(folder).generic_string());
    // Directories are walked in no set order; sorting gives the scripts the same list each time.
    std::sort(names.begin(), names.end());
    lua_newtable(state);
    for (size_t i = 0; i < names.size(); ++i) {
        lua_pushstring(state, names[i].c_str());
        lua_rawseti(state, -2, int(i) + 1);
    }
    return 1;
}

int Read(lua_State* state) {
    std::ifstream     in(Path(state), std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(in), {}};
    // A file that cannot be opened gives an empty text. Passing the length keeps zero bytes inside
    // the text.
    lua_pushlstring(state, text.data(), text.size());
    return 1;
}

// { name = , text = , attributes = { }, children... }
void PushElement(lua_State* state, const TiXmlElement* element) {
    // Each level leaves its table on the Lua stack while its children are pushed, so deep XML
    // needs more room than Lua grants at first.
    luaL_checkstack(state, 8, "XML is nested too deeply");
    lua_newtable(state);
    lua_pushstring(state, element->Value());
    lua_setfield(state, -2, "name");
    lua_pushstring(state, element->GetText() ? element->GetText() : "");
    lua_setfield(state, -2, "text");
    lua_newtable(state);
    for (auto* attribute = element->FirstAttribute(); attribute; attribute = attribute->Next()) {
        lua_pushstring(state, attribute->Value());
        lua_setfield(state, -2, attribute->Name());
    }
    lua_setfield(state, -2, "attributes");
    int count = 0;
    for (auto* child = element->FirstChildElement(); child; child = child->NextSiblingElement()) {
        PushElement(state, child);
        lua_rawseti(state, -2, ++count);
    }
}

int Xml(lua_State* state) {
    TiXmlDocument document;
    // Returning no value reads as nil in Lua, so a rule can tell a bad document from an empty
    // element.
    if (!document.LoadFile(Path(state).c_str(), TIXML_ENCODING_UTF8) || !document.RootElement()) return 0;
    PushElement(state, document.RootElement());
    return 1;
}

int Report(lua_State* state) {
    Check(state).faults.push_back(luaL_checkstring(state, 1));
    return 0;
}

} // namespace

std::vector<std::string> CheckBundle(const std::string& bundle, const std::string& code,
                                     const std::string& rules) {
    TCheck     check{bundle, code, {}};
    lua_State* state = luaL_newstate();
    luaL_openlibs(state);
    for (const auto& [name, function] :
         {std::pair("files", &Files), {"read", &Read}, {"xml", &Xml}, {"report", &Report}}) {
        lua_pushlightuserdata(state, &check);
        lua_pushcclosure(state, function, 1);
        lua_setglobal(state, name);
    }
    const std::string text = rules.empty() ? kRules : rules;
    // The rules run first and leave one value above the checker, which is then called with it. The
    // first failing step ends the chain with its message on top of the stack.
    if (luaL_loadbuffer(state, kChecker, sizeof kChecker - 1, "=checker.lua") ||
        luaL_loadbuffer(state, text.data(), text.size(), "=rules.lua") || lua_pcall(state, 0, 1, 0) ||
        lua_pcall(state, 1, 0, 0))
        check.faults.push_back(std::string("the check did not end: ") + lua_tostring(state, -1));
    lua_close(state);
    std::sort(check.faults.begin(), check.faults.end());
    return check.faults;
}
