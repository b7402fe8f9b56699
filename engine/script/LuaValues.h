#pragma once

#include <lua.hpp>

#include "engine/script/LuaEnvironment.h"

namespace engine {

/// Puts the stack back to its present height when it goes.
class LuaStack {
public:
    explicit LuaStack(lua_State* state) : _state(state), _top(lua_gettop(state)) {}
    LuaStack(const LuaStack&) = delete;
    ~LuaStack() { lua_settop(_state, _top); }

    int Top() const { return _top; }

private:
    lua_State* _state;
    int _top;
};

/// Brings values to scripts and back.
class LuaValues {
public:
    static LuaEnvironment& EnvironmentOf(lua_State* state);

    static void Push(lua_State* state, const Boxed& value);
    static void Push(lua_State* state, const TypeInfo& type, const void* value);
    /// Numbers as int, long or double, whichever holds them; tables as lists or maps of such values.
    static Boxed Read(lua_State* state, int index);
    /// Reads it as exactly this type; an error when it does not fit.
    static Boxed Read(lua_State* state, int index, const TypeInfo& type);
    /// Reads the arguments from the first on. Those that are left out count as nil.
    static std::vector<Boxed> ReadArguments(lua_State* state, int first,
                                            std::span<const TypeInfo* const> types);
    static std::string_view TextAt(lua_State* state, int index);

    /// Runs C++ code that Lua called: its errors become errors of the script.
    template <class F>
    static int Guard(lua_State* state, F call) {
        if (const int results = TryCall(state, call); results >= 0) return results;
        return lua_error(state);  // jumps out: no destructor runs here
    }

    /// Calls the function that lies on the stack below its arguments. Its errors are thrown as LuaException.
    static void Call(lua_State* state, int arguments, int results);

private:
    template <class F>
    static int TryCall(lua_State* state, F& call) {
        try {
            return call();
        } catch (const std::exception& error) {
            return PushError(state, error), -1;
        }
    }
    static void PushError(lua_State* state, const std::exception& error);

    static void PushList(lua_State* state, const TypeInfo& type, void* list);
    static void PushMap(lua_State* state, const TypeInfo& type, void* map);
    static void PushCallable(lua_State* state, const TypeInfo& type, const void* callable);
    static int CallCallable(lua_State* state);
    static bool ReadInto(lua_State* state, int index, const TypeInfo& type, void* value);
    static class Json ReadJson(lua_State* state, int index);
    static bool ReadNumber(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadTable(lua_State* state, int index, const TypeInfo& type, void* value);
    static void ReadList(lua_State* state, int index, const TypeInfo& type, void* list);
    static void ReadMap(lua_State* state, int index, const TypeInfo& type, void* map);
    static bool ReadFunction(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadObject(lua_State* state, int index, const TypeInfo& type, void* value);
};

}  // namespace engine
