#pragma once

#include "engine/script/lua_table.h"

#include <memory>

// Tells a script what became of its request: calls "successcmd" or "errorcmd" of the table that came with it. Either may
// be absent.
class LuaResponder {
public:
    explicit LuaResponder(const OV51::TLuaTable& table);

    void DoOnSuccess() const { Call(mSuccessFn.get()); }
    void DoOnError() const { Call(mErrorFn.get()); }

private:
    static void Call(const OV51::TLuaFunction* function);

    std::unique_ptr<OV51::TLuaFunction> mSuccessFn, mErrorFn;
};
