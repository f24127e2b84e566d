#include "engine/core/platform.h"
#include "engine/files/json.h"
#include "engine/script/script.h"
#include "game/online/popup_content.h"
#include "game/online/popup_scripts.h"

#include <cstdlib>

using namespace OV51;

// There is no display here.
TPlatform::TDisplayMode TPlatform::GetDisplay() const {
    return {1024, 768};
}

// Content fills the templates; what comes of it must be Lua that does nothing but what the template says. A value that
// got out of its quotes would sooner or later be no Lua any more, or call something.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static constexpr char kTemplate[] = "local a, b, n = '<a>', \"<a.b>\", { <n>, <l> }\n"
                                        "assert(type(a) == 'string' and type(b) == 'string')\n";

    Json::Value content;
    if (!ParseJson(&content, str(reinterpret_cast<const char*>(data), size))) return 0;
    const TPopupValues values(content);
    values.Translate("a.b closebox.label");
    const TPopupContent ads{"", "ads", "", true};
    ads.Select(content, "a", "201203151230");
    TPopupContent::GetScale(TPopupContent::SelectLayout(content, 1024, 768), 1024, 768);
    for (const std::string& source : {std::string(kTemplate), gkAdvertisement, gkEnterEmail}) {
        const str script = TPopupTemplate(source).Fill(values);
        if (script.empty()) continue;
        lua_State* lua = luaL_newstate();
        luaL_openlibs(lua);
        const bool isLua = luaL_loadbuffer(lua, script.get_utf8(), size_t(script.bytes()), "popup") == 0;
        if (!isLua || (source == kTemplate && lua_pcall(lua, 0, 0, 0) != 0)) std::abort();
        lua_close(lua);
    }
    return 0;
}
