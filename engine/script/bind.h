#pragma once

// Native functions for Lua. One line makes a global function out of a member, a free function, or either of
// them in the raw form `int f(lua_State*)`, which reads its arguments itself and returns the count of results:
//
//     BindLuaMember(script, "StartLevel", this, &TLevelScreen::StartLevel);   // void StartLevel(int level, str mode)
//     BindLuaStateFunction(script, "Choose", Choose);
//     UnbindLua(script, "StartLevel");
//
// An object that offers functions for as long as it lives binds them through a TLuaBindings.
//
// Arguments and results are converted by their declared types, in Lua's forgiving way: a missing argument is an
// empty text, 0 or false. A TLuaTable* argument lives until the script's next run or resume. A function that
// returns a table returns it as std::unique_ptr<TLuaTable>. An upper room adds a type by specialising TLuaValue.
//
// A later binding of a name replaces the earlier one.

#include "engine/script/lua_bindings.h"
#include "engine/script/lua_table.h"
#include "engine/script/lua_value.h"
#include "engine/script/script.h"

#include <tuple>
#include <type_traits>
#include <utility>

namespace OV51 {

// One argument of a bound call while it runs, and how a result of the type is pushed.
template <class T>
struct TLuaValue;

template <>
struct TLuaValue<bool> {
    TLuaValue(lua_State* state, int index)
        : value(lua_toboolean(state, index) != 0) {}
    static void Push(lua_State* state, bool result) { lua_pushboolean(state, result); }
    bool        value;
};

template <class T>
requires std::is_integral_v<T>
struct TLuaValue<T> {
    TLuaValue(lua_State* state, int index)
        : value(LuaToInteger<T>(lua_tonumber(state, index))) {}
    static void Push(lua_State* state, T result) { lua_pushnumber(state, lua_Number(result)); }
    T           value;
};

template <class T>
requires std::is_floating_point_v<T>
struct TLuaValue<T> {
    TLuaValue(lua_State* state, int index)
        : value(T(lua_tonumber(state, index))) {}
    static void Push(lua_State* state, T result) { lua_pushnumber(state, lua_Number(result)); }
    T           value;
};

template <>
struct TLuaValue<str> {
    TLuaValue(lua_State* state, int index)
        : value(LuaToStr(state, index)) {}
    static void Push(lua_State* state, const str& result) { PushStr(state, result); }
    str         value;
};

template <>
struct TLuaValue<const char*> {
    static void Push(lua_State* state, const char* result) { lua_pushstring(state, result); }
};

template <>
struct TLuaValue<TColor> { // { red, green, blue, alpha }; opaque when it doesn't say
    TLuaValue(lua_State* state, int index)
        : value(LuaToColor(state, index, {0, 0, 0, 1})) {}
    TColor value;
};

template <>
struct TLuaValue<TLuaTable*> {
    TLuaValue(lua_State* state, int index);
    ~TLuaValue() { TLuaTable::DeferDelete(value); }
    TLuaValue(const TLuaValue&) = delete;
    TLuaValue& operator=(const TLuaValue&) = delete;
    TLuaTable* value;
};

template <>
struct TLuaValue<std::unique_ptr<TLuaTable>> {
    static void Push(lua_State* state, const std::unique_ptr<TLuaTable>& result); // null: an empty table
};

// The targets lie in a userdata, the one upvalue of the closure that calls them.
template <class Result, class... Args>
struct TLuaFunctionTarget {
    Result (*function)(Args...);
    Result Call(Args... args) const { return function(std::forward<Args>(args)...); }
};

template <class Class, class Method, class Result, class... Args>
struct TLuaMemberTarget {
    Class* object;
    Method method;
    Result Call(Args... args) const { return (object->*method)(std::forward<Args>(args)...); }
};

void SetLuaGlobal(TScript* script, const str& name, const void* target, size_t size,
                  lua_CFunction dispatcher);

template <class Target, class Result, class... Args>
void BindLuaTarget(TScript* script, const str& name, const Target& target,
                   Result (Target::*)(Args...) const) {
    static_assert(std::is_trivially_copyable_v<Target> && std::is_trivially_destructible_v<Target>);
    SetLuaGlobal(script, name, &target, sizeof target, [](lua_State* state) {
        const Target& called = *static_cast<const Target*>(lua_touserdata(state, lua_upvalueindex(1)));
        TLuaCallScope scope(state);
        return [&]<size_t... Index>(std::index_sequence<Index...>) {
            // The converted arguments live until the call's full expression ends.
            if constexpr (std::is_same_v<std::tuple<Args...>, std::tuple<lua_State*>>) {
                return called.Call(state);
            } else if constexpr (std::is_void_v<Result>) {
                called.Call(TLuaValue<std::decay_t<Args>>(state, int(Index) + 1).value...);
                return 0;
            } else {
                TLuaValue<std::decay_t<Result>>::Push(
                    state, called.Call(TLuaValue<std::decay_t<Args>>(state, int(Index) + 1).value...));
                return 1;
            }
        }
        (std::index_sequence_for<Args...>());
    });
}

// Each does nothing without a script.
template <class Result, class... Args>
void BindLuaFunction(TScript* script, const str& name, Result (*function)(Args...)) {
    using Target = TLuaFunctionTarget<Result, Args...>;
    BindLuaTarget(script, name, Target{function}, &Target::Call);
}

template <class Class, class Base, class Result, class... Args>
void BindLuaMember(TScript* script, const str& name, Class* object, Result (Base::*method)(Args...)) {
    using Target = TLuaMemberTarget<Class, decltype(method), Result, Args...>;
    BindLuaTarget(script, name, Target{object, method}, &Target::Call);
}

template <class Class, class Base, class Result, class... Args>
void BindLuaMember(TScript* script, const str& name, Class* object, Result (Base::*method)(Args...) const) {
    using Target = TLuaMemberTarget<Class, decltype(method), Result, Args...>;
    BindLuaTarget(script, name, Target{object, method}, &Target::Call);
}

inline void BindLuaStateFunction(TScript* script, const str& name, int (*function)(lua_State*)) {
    BindLuaFunction(script, name, function);
}

template <class Class, class Base>
void BindLuaStateMember(TScript* script, const str& name, Class* object, int (Base::*method)(lua_State*)) {
    BindLuaMember(script, name, object, method);
}

void UnbindLua(TScript* script, const str& name);

template <class Class, class Method>
void TLuaBindings::Member(const str& name, Class* object, Method method) {
    BindLuaMember(mScript, name, object, method);
    Remember(name);
}

template <class Result, class... Args>
void TLuaBindings::Function(const str& name, Result (*function)(Args...)) {
    BindLuaFunction(mScript, name, function);
    Remember(name);
}

} // namespace OV51
