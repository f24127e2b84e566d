/*
 * Takes two optional functions from the request's table and later calls one of them in the
 * platform's script, or does nothing when function or script is missing.
 */
#include "game/online/lua_responder.h"

#include "engine/core/platform.h"
#include "engine/script/script.h"

using namespace OV51;

LuaResponder::LuaResponder(const TLuaTable& table)
    : mSuccessFn(table.GetFunction("successcmd"))
    , mErrorFn(table.GetFunction("errorcmd")) {}

void LuaResponder::Call(const TLuaFunction* function) {
    TScript* script = TPlatform::GetInstance()->GetScript();
    if (!function || !script) return;
    function->Push(script->GetState());
    script->RunFunction(0, 0);
}
