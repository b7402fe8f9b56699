#pragma once

#include <lua.hpp>

#include "engine/reflect/ClassInfo.h"

namespace engine {

/// Objects, records and classes as scripts see them.
class LuaObjects {
public:
    static void Register(lua_State* state);
    /// Must be called when other classes were exposed.
    static void ForgetClasses(lua_State* state);

    /// Pushes an object, which gives the same value each time. None becomes nil, and a function of this
    /// environment becomes the function itself.
    static void PushReference(lua_State* state, Shared* object);
    static void PushRecord(lua_State* state, const TypeInfo& type, const void* value);
    /// Pushes an object that has no count of references. Scripts can use it until EndGuest.
    static void PushGuest(lua_State* state, const ClassInfo& type, void* object);
    static void EndGuest(lua_State* state, int index);

    static Boxed Read(lua_State* state, int index);
    /// The class of the value, or the class that it stands for; none for anything else.
    static const ClassInfo* ClassAt(lua_State* state, int index);

private:
    static int IndexObject(lua_State* state);
    static int SetInObject(lua_State* state);
    static int CompareObjects(lua_State* state);
    static int WriteObject(lua_State* state);
    static int CollectObject(lua_State* state);
    static int IsAlive(lua_State* state);

    static int IndexGlobal(lua_State* state);
    static int IndexClass(lua_State* state);
    static int SetInClass(lua_State* state);
    static int Create(lua_State* state);
    static int CollectClass(lua_State* state);
    static int Reveal(lua_State* state);

    static int CallMethod(lua_State* state);
    static bool PushLasting(lua_State* state, const ClassInfo& owner, const MethodInfo& method);
    static int GetComponent(lua_State* state);
    static size_t CountGiven(lua_State* state, const MethodInfo& method);
    static std::vector<Boxed> ReadArguments(lua_State* state, const MethodInfo& method);
    static bool Takes(lua_State* state, const MethodInfo& method);
    static const MethodInfo& FindForm(lua_State* state, const ClassInfo& owner, const MethodInfo& method);
    /// The first argument of the script must be the member's owner, which is an object or a class.
    static bool PushMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name);
    static void SetMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name);
    static void PushField(lua_State* state, const FieldInfo& field, void* object);
    static void PushRecordOf(lua_State* state, const TypeInfo& type);
    static bool PushNamed(lua_State* state, const std::string& name);
};

}  // namespace engine
