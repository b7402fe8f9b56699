#pragma once

#include <lua.hpp>

#include "engine/script/LuaEnvironment.h"

namespace engine {

/// Removes everything from the stack that was pushed while this object existed.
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

/// Converts values between C++ and scripts.
class LuaValues {
public:
    static LuaEnvironment& EnvironmentOf(lua_State* state);

    static void Push(lua_State* state, const Boxed& value);
    static void Push(lua_State* state, const TypeInfo& type, const void* value);
    /// Reads a value: numbers as the first of int, long and double that can hold them, tables as lists or
    /// maps.
    static Boxed Read(lua_State* state, int index);
    /// Reads a value as exactly this type. One that does not fit is an error.
    static Boxed Read(lua_State* state, int index, const TypeInfo& type);
    /// Reads the arguments from the first one on. Missing ones count as nil, which stands for a default where
    /// the argument is written (see MethodInfo). A last list of any values also takes them one by one.
    static std::vector<Boxed> ReadArguments(lua_State* state, int first,
                                            std::span<const TypeInfo* const> types, uint16_t written = 0);
    static bool TakesRest(std::span<const TypeInfo* const> types);
    static std::string_view TextAt(lua_State* state, int index);

    /// Runs C++ code that Lua called: its errors become errors of the script.
    template <class F>
    static int Guard(lua_State* state, F call) {
        if (const int results = TryCall(state, call); results >= 0) return results;
        return lua_error(state);  // this jumps out, without calling destructors
    }

    /// Calls the function that is on the stack below its arguments. Its errors are thrown as LuaException.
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

    static void SetElement(lua_State* state, const TypeInfo& type, const void* element);
    static void PushList(lua_State* state, const TypeInfo& type, void* list);
    static void PushMap(lua_State* state, const TypeInfo& type, void* map);
    static void PushCallable(lua_State* state, const TypeInfo& type, const void* callable);
    static int CallCallable(lua_State* state);
    static bool ReadInto(lua_State* state, int index, const TypeInfo& type, void* value);
    static class Json ReadJson(lua_State* state, int index);
    static bool ReadNumber(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadTable(lua_State* state, int index, const TypeInfo& type, void* value);
    static Boxed ReadElement(lua_State* state, int table, int key, int element, const TypeInfo& type);
    static void ReadList(lua_State* state, int index, const TypeInfo& type, void* list);
    static void ReadMap(lua_State* state, int index, const TypeInfo& type, void* map);
    static bool ReadFunction(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadObject(lua_State* state, int index, const TypeInfo& type, void* value);
};

}  // namespace engine
