/*
 * Shows C++ objects, records, classes, enums and namespaces to scripts as userdata of two kinds,
 * whose metatables lead back into C++. A global name that no script has defined goes through
 * IndexGlobal to PushNamed, which makes a class value. Indexing that gives enum values, static
 * members or longer names, and calling it creates something. For objects, PlaceOf finds the class
 * and the address, and PushMember and SetMember ask LuaClasses for the member there. Methods
 * become closures over CallMethod. Two tables in the registry remember known objects and classes,
 * so Register has to come before anything is pushed.
 */
#include "engine/script/LuaObjects.h"

#include <algorithm>
#include <limits>

#include "engine/core/Error.h"
#include "engine/reflect/PatchSlot.h"
#include "engine/reflect/StaticSignature.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/SceneObject.h"
#include "engine/script/LuaFunction.h"
#include "engine/script/LuaValues.h"

namespace engine {
namespace {

constexpr const char* ObjectKind = "engine.object";
constexpr const char* ClassKind = "engine.class";
// The addresses of these are keys in Lua's registry.
const char knownObjects = 0;
const char knownClasses = 0;

/// The C++ side of a value in a script: a reference, a record of its own, or one of the following.
struct ScriptObject {
    // Empty for parts and guests. Read relies on that to tell a value that it can return as it is
    // from one that it has to look up first.
    Boxed own;
    const FieldInfo* part = nullptr;  // a record that is a part of the object in the user value
    // The class of an object that the script does not own. Its address becomes null in EndGuest,
    // and from then on PlaceOf refuses it.
    const ClassInfo* guest = nullptr;
    void* guestStart = nullptr;
};

/// A class, an enum, or a namespace in their names.
struct ScriptClass {
    // The full name with "::" between its parts, to which IndexClass appends the next one. When
    // both pointers below are null, the name is a namespace.
    std::string name;
    const ClassInfo* type;
    const EnumInfo* enumeration;
};

/// Where the members of an object or record are.
struct Place {
    const ClassInfo* type;   // none when the class is in no table
    const TypeInfo* record;  // none for shared objects
    void* start;
};

/// How much a value of a script has to change for a parameter: 0 not at all, 1 into another kind of number, 2
/// into something else, such as a number into a text.
int Change(lua_State* state, int index, const TypeInfo& type) {
    const bool isFloat = type.kind == TypeKind::Float || type.kind == TypeKind::Double;
    const bool isWhole =
        type.kind == TypeKind::Enum || (type.kind >= TypeKind::Byte && type.kind <= TypeKind::Long);
    switch (lua_type(state, index)) {
        case LUA_TNUMBER:
            // For a whole parameter 3 costs 0 and 2.5 costs 1. For a float parameter it is the
            // other way round. A number for anything else, such as a text, costs 2.
            return isFloat || isWhole ? isWhole != static_cast<bool>(lua_isinteger(state, index)) : 2;
        case LUA_TSTRING:
            return type.kind == TypeKind::Text ? 0 : 2;
        case LUA_TBOOLEAN:
            return type.kind == TypeKind::Bool ? 0 : 2;
        default:
            // Tables, objects, functions and nil cost nothing, except for a bool or a Boxed. So a
            // form with a more specific parameter wins over one of these.
            return type.kind == TypeKind::Bool || *type.id == typeid(Boxed) ? 2 : 0;
    }
}

// Adds up the changes over the parameters. The values begin at index 2 when the object is at 1. A
// missing value has the type LUA_TNONE and is judged by the default case of Change.
int ChangesFor(lua_State* state, const MethodInfo& method) {
    int place = method.IsStatic() ? 1 : 2;
    int changes = 0;
    for (const TypeInfo* type : method.signature->parameters) changes += Change(state, place++, *type);
    return changes;
}

/// The memory from Lua is aligned for numbers and pointers, but not for every record.
ScriptObject* Align(void* memory) {
    // PushNew asks for the same number of bytes, so there is room for the object wherever the
    // aligned address falls.
    size_t space = sizeof(ScriptObject) + alignof(ScriptObject);
    return static_cast<ScriptObject*>(std::align(alignof(ScriptObject), sizeof(ScriptObject), memory, space));
}

// Null when the value is no object. Read and CompareObjects test for that, while PlaceOf expects
// an object at the index.
ScriptObject* ObjectAt(lua_State* state, int index) {
    return Align(luaL_testudata(state, index, ObjectKind));
}
ScriptClass& ScriptClassAt(lua_State* state, int index) {
    return *static_cast<ScriptClass*>(luaL_testudata(state, index, ClassKind));
}

// Finds the address anew for each access instead of storing it. A part asks for the place of its
// owner first: for a record in a record of an object, the function calls itself twice until it
// reaches the object.
Place PlaceOf(lua_State* state, int index) {
    ScriptObject& object = *ObjectAt(state, index);
    if (object.part) {
        const LuaStack stack(state);
        // PushField stores the owner as user value unless the field is static, so nil means that
        // there is no owner to look up.
        const bool isStatic = lua_getiuservalue(state, index, 1) == LUA_TNIL;
        void* owner = isStatic ? nullptr : PlaceOf(state, lua_gettop(state)).start;
        return {ClassInfo::Of(*object.part->type->id), object.part->type, object.part->In(owner)};
    }
    if (object.guest) {
        if (!object.guestStart) throw Error("this object could only be used while its method ran");
        return {object.guest, object.guest->record, object.guestStart};
    }
    const TypeInfo& type = *object.own.Type();
    if (!type.reference) return {ClassInfo::Of(*type.id), &type, object.own.Data()};
    // The class comes from the object itself and not from the type of the reference, so that a
    // reference to a base also gives the members of the object's own class.
    Shared* shared = type.reference->get(object.own.Data());
    return {ClassInfo::Of(*shared), nullptr, StartOf(shared)};
}

void PushNew(lua_State* state, ScriptObject object) {
    void* memory = lua_newuserdatauv(state, sizeof(ScriptObject) + alignof(ScriptObject), 1);
    // The object is constructed before it gets its metatable. Otherwise the collector could run
    // the destructor on raw memory.
    new (Align(memory)) ScriptObject(std::move(object));
    luaL_setmetatable(state, ObjectKind);
}

LuaClasses& ClassesOf(lua_State* state) { return LuaValues::EnvironmentOf(state).Classes(); }

bool IsNamespace(const LuaClasses& classes, const std::string& prefix) {
    // The prefix ends with "::", so Battle::Turret makes "Battle::" a namespace but not "Bat::".
    // Classes count only when scripts may use them.
    const auto isInside = [&](const auto* info) { return std::string_view(info->name).starts_with(prefix); };
    return std::ranges::any_of(EnumInfo::All(), isInside) ||
           std::ranges::any_of(ClassInfo::All(), [&](const ClassInfo* type) {
               return isInside(type) && classes.Find(type->name);
           });
}

/// Whether scripts can use a value of the type where it is. Numbers, texts and lists are always copied.
bool CanStay(const TypeInfo& type) {
    return type.kind == TypeKind::Record && !type.callable && *type.id != typeid(Boxed);
}

/// Whether members of `owner` can be used with the type. Only first bases count, since they begin where the
/// object begins.
bool Inherits(const ClassInfo* type, const ClassInfo& owner) {
    while (type && type != &owner) type = type->Base();
    return type;
}

}  // namespace

void LuaObjects::Register(lua_State* state) {
    const luaL_Reg object[] = {{"__index", IndexObject}, {"__newindex", SetInObject},
                               {"__eq", CompareObjects}, {"__tostring", WriteObject},
                               {"__gc", CollectObject},  {nullptr, nullptr}};
    const luaL_Reg type[] = {{"__index", IndexClass},
                             {"__newindex", SetInClass},
                             {"__call", Create},
                             {"__gc", CollectClass},
                             {nullptr, nullptr}};
    for (const auto& [kind, functions] : {std::pair(ObjectKind, object), std::pair(ClassKind, type)}) {
        // Lua keeps the metatable in the registry under the name of its kind, where
        // luaL_setmetatable and luaL_testudata look it up.
        luaL_newmetatable(state, kind);
        luaL_setfuncs(state, functions, 0);
        // With this field getmetatable gives false to scripts, and setmetatable raises an error.
        lua_pushboolean(state, false);
        // So that scripts can't call these functions with other values.
        lua_setfield(state, -2, "__metatable");
        lua_pop(state, 1);
    }

    // The table of known objects has weak values, so it does not keep them alive. Lua removes an
    // entry before it runs the finalizer that lets go of the C++ object, so the entry is gone
    // before the address can be used again.
    lua_newtable(state);
    lua_newtable(state);
    lua_pushstring(state, "v");
    lua_setfield(state, -2, "__mode");
    lua_setmetatable(state, -2);
    lua_rawsetp(state, LUA_REGISTRYINDEX, &knownObjects);
    ForgetClasses(state);

    // Lua asks this metatable only for names that the global table lacks, so a script's own
    // globals come first. LuaEnvironment::FindFunction reads the table raw and never gets here.
    lua_pushglobaltable(state);
    lua_newtable(state);
    lua_pushcfunction(state, IndexGlobal);
    lua_setfield(state, -2, "__index");
    lua_setmetatable(state, -2);
    lua_pop(state, 1);
    lua_register(state, "alive", IsAlive);
    lua_register(state, "reveal", Reveal);
}

// Starts with an empty table of names. What a name stands for depends on the exposed classes, so
// LuaEnvironment::Expose calls this after each change.
void LuaObjects::ForgetClasses(lua_State* state) {
    lua_newtable(state);
    lua_rawsetp(state, LUA_REGISTRYINDEX, &knownClasses);
}

// ---- objects

void LuaObjects::PushReference(lua_State* state, Shared* object) {
    if (!object) return lua_pushnil(state);
    auto* function = dynamic_cast<LuaFunction*>(object);
    // A function of this environment goes back as the plain Lua function. For one of another
    // environment Push leaves the stack alone and returns false, and the function is wrapped like
    // other objects.
    if (function && function->Push(state)) return;
    lua_rawgetp(state, LUA_REGISTRYINDEX, &knownObjects);
    // As long as a script holds the userdata of an object, it gets the same one again. It can
    // therefore serve as a key in a table of the script.
    if (lua_rawgetp(state, -1, object) == LUA_TNIL) {
        lua_pop(state, 1);
        PushNew(state, {object});
        // lua_rawsetp takes its value off the stack, so a copy is stored and the first one stays
        // as the result. The table is then at -3, below both.
        lua_pushvalue(state, -1);
        lua_rawsetp(state, -3, object);
    }
    lua_remove(state, -2);
}

void LuaObjects::PushRecord(lua_State* state, const TypeInfo& type, const void* value) {
    PushNew(state, {Boxed(type, value)});
}

// Stores just the address. Unless the object outlasts the scripts' use of it, the caller has to
// call EndGuest before the object goes.
void LuaObjects::PushGuest(lua_State* state, const ClassInfo& type, void* object) {
    PushNew(state, {{}, nullptr, &type, object});
}

// Parts that a script took from the guest end with it, since PlaceOf reaches them through the
// guest each time.
void LuaObjects::EndGuest(lua_State* state, int index) { ObjectAt(state, index)->guestStart = nullptr; }

Boxed LuaObjects::Read(lua_State* state, int index) {
    const ScriptObject* object = ObjectAt(state, index);
    if (!object) return {};
    if (!object->own.IsNone()) return object->own;
    // A part or a guest owns no value, so the result is built from the record at its current
    // place. Objects that are no records have no type for this and are refused.
    const Place place = PlaceOf(state, index);
    if (!place.record) throw Error(Text(place.type->name) + " cannot be copied");
    return Boxed(*place.record, place.start);
}

int LuaObjects::IndexObject(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const Place place = PlaceOf(state, 1);
        // Reading an unknown member gives nil, as with a Lua table. Setting one is an error in
        // SetMember.
        if (!place.type || !PushMember(state, *place.type, place.start, LuaValues::TextAt(state, 2)))
            lua_pushnil(state);
        return 1;
    });
}

int LuaObjects::SetInObject(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const Place place = PlaceOf(state, 1);
        if (!place.type) throw Error("the class of this object is not known by name");
        SetMember(state, *place.type, place.start, LuaValues::TextAt(state, 2));
        return 0;
    });
}

int LuaObjects::CompareObjects(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        // Lua asks this for two different userdata, and one of them may be a class. Both have to
        // be objects before their values are compared.
        lua_pushboolean(state, ObjectAt(state, 1) && ObjectAt(state, 2) && Read(state, 1) == Read(state, 2));
        return 1;
    });
}

int LuaObjects::WriteObject(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const Boxed object = Read(state, 1);
        LuaValues::Push(state, ToText(*object.Type(), object.Data()));
        return 1;
    });
}

int LuaObjects::CollectObject(lua_State* state) {
    // The memory belongs to Lua, so only the destructor runs here. It releases what the value
    // held.
    ObjectAt(state, 1)->~ScriptObject();
    return 0;
}

int LuaObjects::IsAlive(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        // The reference to a destroyed object reads as none, although the userdata still exists.
        // Values that are no references to shared objects give false too.
        lua_pushboolean(state, Read(state, 1).Or(Ref<Shared>()) != nullptr);
        return 1;
    });
}

// ---- members

bool LuaObjects::PushMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name) {
    const LuaClasses::Member& member = ClassesOf(state).FindMember(type, name);
    // Classes pass a null object and so reach only static fields and accessors. Methods are handed
    // out even then, because CallMethod checks the object when it is called.
    const bool isHere = object || member.IsStatic();
    if (member.getter && isHere) {
        // For accessors that belong to a field, the getter runs on the value in the field and not
        // on the object around it.
        LuaValues::Push(state, member.getter->Invoke(member.field ? member.field->In(object) : object));
    } else if (member.field && isHere) {
        PushField(state, *member.field, object);
    } else if (member.method) {
        // The method and the class that declares it travel as upvalues of the closure. CallMethod
        // reads them in this order.
        lua_pushlightuserdata(state, const_cast<MethodInfo*>(member.method));
        lua_pushlightuserdata(state, const_cast<ClassInfo*>(member.owner));
        lua_pushcclosure(state, CallMethod, 2);
    } else if (object && *type.id == typeid(SceneObject) && name == "Get") {
        // Comes last, so a member called Get that LuaClasses finds takes precedence.
        lua_pushcfunction(state, GetComponent);
    } else {
        return false;
    }
    return true;
}

/// Pushes a field. Vectors and other plain values are copied. Other records stay in their object, so that
/// scripts change them there and call their methods.
void LuaObjects::PushField(lua_State* state, const FieldInfo& field, void* object) {
    const TypeInfo& type = *field.type;
    // Changing a member of a copied value leaves the object as it was until the script assigns the
    // whole value again.
    if (!CanStay(type) || type.isPlain) return LuaValues::Push(state, type, field.In(object));
    PushNew(state, {{}, &field});
    if (field.IsStatic()) return;
    // Index 1 is the object that is being indexed. As user value it stays alive as long as the
    // part does, and PlaceOf finds it there.
    lua_pushvalue(state, 1);
    lua_setiuservalue(state, -2, 1);
}

void LuaObjects::SetMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name) {
    LuaClasses& classes = ClassesOf(state);
    const LuaClasses::Member& member = classes.FindMember(type, name);
    const auto [owner, field, method, getter, setter] = member;
    const bool isHere = object || member.IsStatic();
    // The setter's access is checked by itself, since it can differ from that of the getter. A
    // setter that is not shown leads to the error below and not to a direct write into the field.
    if (isHere && setter && classes.Shows(*owner, setter->access)) {
        auto values = LuaValues::ReadArguments(state, 3, setter->signature->parameters);
        setter->Invoke(field ? field->In(object) : object, std::move(values));
    } else if (isHere && !setter && field && field->type->assign && !field->isConst) {
        // The value is at 3, after the object and the name. It is read completely before the
        // assignment, so a value of the wrong type leaves the field unchanged.
        Boxed value = LuaValues::Read(state, 3, *field->type);
        field->type->assign(field->In(object), value.Fit(*field->type));
    } else {
        throw Error(Text(type.name) + " has no \"" + Text(name) + "\" that could be set");
    }
}

/// Calls a method. `object:Method(…)` passes the object first; static methods get only their arguments. Those
/// that are missing have their defaults, and are nil without one. What the method writes into its arguments
/// follows its result, as in a replacement.
int LuaObjects::CallMethod(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const auto& method = *static_cast<const MethodInfo*>(lua_touserdata(state, lua_upvalueindex(1)));
        const auto& owner = *static_cast<const ClassInfo*>(lua_touserdata(state, lua_upvalueindex(2)));
        // The search for a form is skipped when there is one form and enough values. With 2 values
        // for 3 parameters FindForm looks for a shorter form.
        const bool isWhole =
            !method.isOverloaded && CountGiven(state, method) >= method.signature->parameters.size();
        const MethodInfo& form = isWhole ? method : FindForm(state, owner, method);
        const bool hasObject = !form.IsStatic();
        // Without an object at 1 the class stays null, which Inherits refuses. So a call with a
        // dot instead of a colon ends in the error below.
        const Place place = hasObject && ObjectAt(state, 1) ? PlaceOf(state, 1) : Place{};
        if (hasObject && !Inherits(place.type, owner))
            throw Error(Text(form.name) + " is called on an object of " + owner.name + ": use a colon");
        // Has to come before the ordinary call, whose result is pushed as a value and no longer
        // refers to the record in C++.
        if (PushLasting(state, owner, form)) return 1;
        std::vector<Boxed> arguments = ReadArguments(state, form);
        const Boxed result = form.Call(place.start, arguments);
        const int before = lua_gettop(state);
        // A method without a result that writes into two arguments returns just these two values.
        // With a result it returns three, the result first.
        if (form.signature->result->kind != TypeKind::Void || !form.written) LuaValues::Push(state, result);
        for (size_t i = 0; i < arguments.size(); ++i)
            if (form.WritesInto(i)) LuaValues::Push(state, arguments[i]);
        return lua_gettop(state) - before;
    });
}

/// Pushes the record that a static method returns by reference, so that scripts change that one. False for
/// all other methods, and for a replaced one, whose result is soon gone.
bool LuaObjects::PushLasting(lua_State* state, const ClassInfo& owner, const MethodInfo& method) {
    const TypeInfo& result = *method.signature->result;
    const auto isReplaced = [&](const PatchInfo& patch) {
        // Names are compared, not forms: one replaced form keeps all forms of that name from
        // returning their record this way.
        return patch.name == std::string_view(method.name) && patch.slot && patch.slot->replacement;
    };
    if (!method.IsStatic() || !CanStay(result) || std::ranges::any_of(owner.patches, isReplaced))
        return false;
    // The cast is valid because methods that are not static have already left. When there is no
    // function to find the record, or its class is unknown, the caller goes on with an ordinary
    // call.
    const auto find = static_cast<const StaticSignature*>(method.signature)->find;
    const ClassInfo* type = find ? ClassInfo::Of(*result.id) : nullptr;
    if (type) PushGuest(state, *type, find(method));
    return type;
}

size_t LuaObjects::CountGiven(lua_State* state, const MethodInfo& method) {
    // A method called without any value would give 0 - 1, and a negative number would become a
    // huge size_t.
    const int given = lua_gettop(state) - (method.IsStatic() ? 0 : 1);
    return static_cast<size_t>(std::max(given, 0));
}

std::vector<Boxed> LuaObjects::ReadArguments(lua_State* state, const MethodInfo& method) {
    return LuaValues::ReadArguments(state, method.IsStatic() ? 1 : 2, method.signature->parameters,
                                    method.written);
}

bool LuaObjects::Takes(lua_State* state, const MethodInfo& method) {
    const LuaStack stack(state);  // the next form has to find what was given
    const auto types = method.signature->parameters;
    size_t count = CountGiven(state, method);
    while (count < types.size() && method.WritesInto(count)) ++count;
    // Arguments that the method only has to write into may be left out at the end. With 2 values
    // for 3 parameters, the last of them written, the count rises to 3 and fits. More values than
    // parameters need a form that takes the rest.
    if (count != types.size() && !(count > types.size() && LuaValues::TakesRest(types))) return false;
    try {
        // This is a trial whose values are dropped. CallMethod reads them again for the form that
        // is chosen.
        ReadArguments(state, method);
        return true;
    } catch (const Error&) {
        return false;  // another method may accept the values
    }
}

/// Finds the method of the same name that accepts these values and changes them least, also without those
/// that have defaults.
const MethodInfo& LuaObjects::FindForm(lua_State* state, const ClassInfo& owner, const MethodInfo& method) {
    const MethodInfo* best = nullptr;
    int least = std::numeric_limits<int>::max();
    // The full forms come before the short ones, and a later form has to cost less to win. On a
    // tie the earlier one stays.
    for (const auto forms : {owner.methods, owner.shortMethods})
        for (const MethodInfo& form : forms) {
            if (form.name != std::string_view(method.name)) continue;
            const int changes = ChangesFor(state, form);
            // The cost is compared first, so the values are not converted for a form that could
            // not win anyway.
            if (changes < least && Takes(state, form)) best = &form, least = changes;
        }
    if (!best && method.isOverloaded) throw Error("no form of " + Text(method.name) + " takes these values");
    // A single form that does not fit is returned all the same. CallMethod then reads the
    // arguments for it, where missing ones become nil or an error tells what is wrong.
    return best ? *best : method;
}

/// `object:Get(Turret)`, for which C++ has a template: the object's component of this class, or nil.
int LuaObjects::GetComponent(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const auto object = LuaValues::Read(state, 1, TypeOf<Ref<SceneObject>>()).As<Ref<SceneObject>>();
        const auto wanted = LuaValues::Read(state, 2, TypeOf<ClassInfo>()).As<ClassInfo>();
        if (!object) throw Error("Get needs an object: use a colon");
        const auto isWanted = [&](const Ref<Component>& component) {
            const ClassInfo* type = component ? ClassInfo::Of(*component) : nullptr;
            return type && type->IsA(*wanted.id);
        };
        // When several components match, the first in the order of the object's list is returned.
        const auto found = std::ranges::find_if(object->Components(), isWanted);
        PushReference(state, found == object->Components().end() ? nullptr : found->Get());
        return 1;
    });
}

// ---- classes

/// Looks up a name that is no global of the scripts: it may be a class, an enum or a namespace.
int LuaObjects::IndexGlobal(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        if (!PushNamed(state, std::string(LuaValues::TextAt(state, 2)))) lua_pushnil(state);
        return 1;
    });
}

bool LuaObjects::PushNamed(lua_State* state, const std::string& name) {
    // This table stays on the stack below the result, also after a failure. The callers return
    // just the top value, so it does not matter to them.
    lua_rawgetp(state, LUA_REGISTRYINDEX, &knownClasses);
    if (lua_getfield(state, -1, name.c_str()) != LUA_TNIL) return true;
    const LuaClasses& classes = ClassesOf(state);
    const ScriptClass found{name, classes.Find(name), EnumInfo::Find(name)};
    // A failure is not remembered, so the same unknown name is searched again next time.
    if (!found.type && !found.enumeration && !IsNamespace(classes, name + "::")) return false;
    new (lua_newuserdatauv(state, sizeof(ScriptClass), 0)) ScriptClass(found);
    luaL_setmetatable(state, ClassKind);
    lua_pushvalue(state, -1);
    // The stack now holds the table, the nil from the failed lookup, the new value and its copy,
    // which puts the table at -4.
    lua_setfield(state, -4, name.c_str());
    return true;
}

int LuaObjects::IndexClass(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const ScriptClass& self = ScriptClassAt(state, 1);
        const std::string_view name = LuaValues::TextAt(state, 2);
        // Enum values come first, then static members and methods, then longer names. For
        // Battle.Turret.Price the namespace yields Battle::Turret by its longer name, and Price is
        // then found as a member of that class.
        const EnumValue* value = self.enumeration ? self.enumeration->FindName(name) : nullptr;
        if (value)
            lua_pushinteger(state, value->value);
        else if (!(self.type && PushMember(state, *self.type, nullptr, name)) &&
                 !PushNamed(state, self.name + "::" + std::string(name)))
            lua_pushnil(state);
        return 1;
    });
}

int LuaObjects::SetInClass(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const ScriptClass& self = ScriptClassAt(state, 1);
        if (!self.type) throw Error(self.name + " is no class");
        // Without an object SetMember accepts only static members.
        SetMember(state, *self.type, nullptr, LuaValues::TextAt(state, 2));
        return 0;
    });
}

/// Creates an object or record: `Turret()`, `Vector3(1, 2, 3)`. The values for a record are its fields in
/// order.
int LuaObjects::Create(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const ScriptClass& self = ScriptClassAt(state, 1);
        // Index 1 is the class that is called. An object that is no record therefore needs a stack
        // of exactly 1: Turret() works, and Turret(5) is an error.
        if (self.type && self.type->record)
            PushRecordOf(state, *self.type->record);
        else if (self.type && self.type->create && lua_gettop(state) == 1)
            PushReference(state, Ref<Shared>::Adopt(self.type->create()));
        else
            throw Error(self.name + " cannot be created by scripts with these values");
        return 1;
    });
}

void LuaObjects::PushRecordOf(lua_State* state, const TypeInfo& type) {
    const int last = lua_gettop(state);
    Boxed record = Boxed::DefaultOf(type);
    // The values begin after the class. For a record with three public fields, three values make
    // last 4 and next ends at 5. With two values the third field keeps its default, and with four
    // next stops at 5, which is not above last, so the error follows.
    int next = 2;
    for (const FieldInfo& field : ClassInfo::Of(*type.id)->fields) {
        // Static and non-public fields are passed over without using up a value.
        if (next > last || field.IsStatic() || field.access != Access::Public) continue;
        Boxed value = LuaValues::Read(state, next++, *field.type);
        field.type->assign(field.In(record.Data()), value.Fit(*field.type));
    }
    if (next <= last) throw Error("there are more values than fields of " + TypeName(type));
    PushRecord(state, type, record.Data());
}

int LuaObjects::CollectClass(lua_State* state) {
    ScriptClassAt(state, 1).~ScriptClass();
    return 0;
}

// Accepts a class value or a text with its name. The result is null for a value that stands for
// just an enum or a namespace, and for an unknown name.
const ClassInfo* LuaObjects::ClassAt(lua_State* state, int index) {
    if (const auto* self = static_cast<ScriptClass*>(luaL_testudata(state, index, ClassKind)))
        return self->type;
    std::string name(LuaValues::TextAt(state, index));
    // Turns "Battle.Turret" into "Battle::Turret". The inserted text has no dot, so the loop ends.
    for (size_t dot = name.find('.'); dot != name.npos; dot = name.find('.')) name.replace(dot, 1, "::");
    // FindAny also finds classes that scripts may not use, so a text can name one that is no
    // global for them.
    return ClassesOf(state).FindAny(name);
}

int LuaObjects::Reveal(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const ClassInfo* type = ClassAt(state, 1);
        if (!type) throw Error("reveal needs a class");
        ClassesOf(state).Reveal(*type);
        return 0;
    });
}

}  // namespace engine
