#pragma once

#include <lua.hpp>

#include "engine/script/LuaEnvironment.h"

namespace engine {

/// Brings values to scripts and back.
class LuaValues {
public:
    static LuaEnvironment& EnvironmentOf(lua_State* state);
    /// Prepares a new environment.
    static void Register(LuaEnvironment& environment);

    static void Push(lua_State* state, const Boxed& value);
    /// Numbers as int, long or double, whichever holds them; tables as lists or maps of such values.
    static Boxed Read(lua_State* state, int index);
    /// As this very type; an error when it does not fit.
    static Boxed Read(lua_State* state, int index, const TypeInfo& type);

    /// Runs C++ code that Lua called: its errors become errors of the script.
    template <class F>
    static int Guard(lua_State* state, F call) {
        if (const int results = TryCall(state, call); results >= 0) return results;
        return lua_error(state);  // jumps: nothing may be alive here
    }

    /// With the function and its arguments on the stack; errors are thrown.
    static void Call(lua_State* state, int arguments, int results);

private:
    template <class F>
    static int TryCall(lua_State* state, F& call) {
        try {
            return call();
        } catch (const std::exception& error) {
            lua_pushstring(state, error.what());
            return -1;
        }
    }

    static void PushList(lua_State* state, const TypeInfo& type, void* list);
    static void PushMap(lua_State* state, const TypeInfo& type, void* map);
    static void PushObject(lua_State* state, const Boxed& value);
    static bool ReadInto(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadNumber(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadEnum(lua_State* state, int index, const TypeInfo& type, void* value);
    static bool ReadTable(lua_State* state, int index, const TypeInfo& type, void* value);

    // What scripts do with objects and classes.
    static int IndexObject(lua_State* state);
    static int SetInObject(lua_State* state);
    static int CompareObjects(lua_State* state);
    static int WriteObject(lua_State* state);
    static int CollectObject(lua_State* state);
    static int CallMethod(lua_State* state);
    static int IndexGlobal(lua_State* state);
    static int IndexClass(lua_State* state);
    static int SetInClass(lua_State* state);
    static int CreateObject(lua_State* state);
    static int LoadModule(lua_State* state);
    static int IsAlive(lua_State* state);

    static bool PushMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name);
    static void SetMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name);
    static bool PushNamed(lua_State* state, const std::string& name);
};

/// The methods that scripts replaced.
class LuaPatches : public PatchRunner {
public:
    static int Install(lua_State* state);
    static void Remove(PatchSlot& slot);

    Boxed Run(const PatchSlot& slot, void* object, std::vector<Boxed>& arguments) override;
    Routine RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) override;

    static std::function<bool(const ClassInfo&)> allowed;

private:
    static void Install(lua_State* state, const ClassInfo& type, std::string_view method, int function);
};

}  // namespace engine
