#include "engine/script/LuaValues.h"

#include <cmath>
#include <limits>

#include "engine/core/OrderedMap.h"
#include "engine/reflect/TextConversion.h"
#include "engine/script/LuaFunction.h"

namespace engine {
namespace {

constexpr const char* ObjectKind = "engine.object";
constexpr const char* ClassKind = "engine.class";

/// A class, or a part of its name that is a namespace.
struct NamedThing {
    const ClassInfo* type;
    const EnumInfo* enumeration;
    char prefix[128];
};

Boxed* ObjectAt(lua_State* state, int index) {
    return static_cast<Boxed*>(luaL_testudata(state, index, ObjectKind));
}
NamedThing* ClassAt(lua_State* state, int index) {
    return static_cast<NamedThing*>(luaL_testudata(state, index, ClassKind));
}

std::string_view TextAt(lua_State* state, int index) {
    size_t size = 0;
    const char* text = lua_tolstring(state, index, &size);
    return text ? std::string_view(text, size) : std::string_view();
}

struct Place {
    const ClassInfo* type;
    void* start;
};

/// Where the members of a boxed object or record are.
Place PlaceOf(Boxed& box) {
    if (box.Type()->kind != TypeKind::Reference) return {ClassInfo::Of(*box.Type()->id), box.Data()};
    Shared* object = box.Type()->reference->get(box.Data());
    if (!object) ThrowNone();
    return {ClassInfo::Of(*object), StartOf(object)};
}

}  // namespace

LuaEnvironment& LuaValues::EnvironmentOf(lua_State* state) {
    return **static_cast<LuaEnvironment**>(lua_getextraspace(state));
}

void LuaValues::Register(LuaEnvironment& environment) {
    lua_State* state = environment._state;
    *static_cast<LuaEnvironment**>(lua_getextraspace(state)) = &environment;
    const luaL_Reg object[] = {{"__index", IndexObject}, {"__newindex", SetInObject},
                               {"__eq", CompareObjects}, {"__tostring", WriteObject},
                               {"__gc", CollectObject},  {nullptr, nullptr}};
    luaL_newmetatable(state, ObjectKind);
    luaL_setfuncs(state, object, 0);
    const luaL_Reg type[] = {
        {"__index", IndexClass}, {"__newindex", SetInClass}, {"__call", CreateObject}, {nullptr, nullptr}};
    luaL_newmetatable(state, ClassKind);
    luaL_setfuncs(state, type, 0);
    lua_pop(state, 2);

    lua_pushglobaltable(state);
    lua_newtable(state);
    lua_pushcfunction(state, IndexGlobal);
    lua_setfield(state, -2, "__index");
    lua_setmetatable(state, -2);
    lua_pop(state, 1);
    lua_register(state, "hotfix", LuaPatches::Install);
    lua_register(state, "alive", IsAlive);

    const auto addWait = [&]<Wait (*Make)(float)>() {
        return +[](lua_State* state) {
            return Guard(state,
                         [=] { return Push(state, Make(static_cast<float>(lua_tonumber(state, 1)))), 1; });
        };
    };
    lua_register(state, "Seconds", addWait.operator()<Seconds>());
    lua_register(state, "RealSeconds", addWait.operator()<RealSeconds>());
    lua_register(state, "NextFrame", addWait.operator()<[](float) { return NextFrame(); }>());
    lua_register(state, "EndOfFrame", addWait.operator()<[](float) { return EndOfFrame(); }>());

    lua_getglobal(state, "package");
    lua_getfield(state, -1, "searchers");
    lua_pushcfunction(state, LoadModule);
    lua_rawseti(state, -2, 2);  // in place of files
    lua_pop(state, 2);
}

int LuaValues::LoadModule(lua_State* state) {
    return Guard(state, [=] {
        const std::string name(TextAt(state, 1));
        const LuaEnvironment& environment = EnvironmentOf(state);
        const Text text = environment._loader ? environment._loader(name) : Text();
        if (text.IsNone()) return lua_pushfstring(state, "no module '%s'", name.c_str()), 1;
        if (luaL_loadbuffer(state, text.CStr(), text.Size(), ("@" + name).c_str()) != LUA_OK)
            throw LuaException(std::string(TextAt(state, -1)));
        return 1;
    });
}

void LuaValues::Call(lua_State* state, int arguments, int results) {
    const int base = lua_gettop(state) - arguments;
    lua_pushcfunction(state, [](lua_State* inner) {
        luaL_traceback(inner, inner, lua_tostring(inner, 1), 1);
        return 1;
    });
    lua_insert(state, base);
    const int status = lua_pcall(state, arguments, results, base);
    lua_remove(state, base);
    if (status == LUA_OK) return;
    const std::string text(TextAt(state, -1));
    lua_pop(state, 1);
    throw LuaException(text.substr(0, text.find("\nstack traceback")));
}

// ---- to scripts

void LuaValues::Push(lua_State* state, const Boxed& value) {
    if (value.IsNone()) return lua_pushnil(state);
    const TypeInfo& type = *value.Type();
    void* data = const_cast<void*>(value.Data());
    switch (type.kind) {
        case TypeKind::Void:
            return lua_pushnil(state);
        case TypeKind::Bool:
            return lua_pushboolean(state, *static_cast<bool*>(data));
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
        case TypeKind::Enum:
            return lua_pushinteger(state, WholeIn(type, data));
        case TypeKind::Float:
            return lua_pushnumber(state, *static_cast<float*>(data));
        case TypeKind::Double:
            return lua_pushnumber(state, *static_cast<double*>(data));
        case TypeKind::Text: {
            const Text text = value.As<Text>();
            if (text.IsNone()) return lua_pushnil(state);
            lua_pushlstring(state, text.CStr(), text.Size());
            return;
        }
        case TypeKind::List:
            return PushList(state, type, data);
        case TypeKind::Map:
            return PushMap(state, type, data);
        case TypeKind::Reference:
            if (!type.reference->get(data)) return lua_pushnil(state);
            return PushObject(state, value);
        case TypeKind::Record:
            return PushObject(state, value);
    }
}

void LuaValues::PushList(lua_State* state, const TypeInfo& type, void* list) {
    lua_newtable(state);
    for (size_t i = 0; i < type.list->size(list); ++i) {
        Push(state, Boxed(*type.element, type.list->at(list, i)));
        lua_rawseti(state, -2, static_cast<lua_Integer>(i) + 1);
    }
}

void LuaValues::PushMap(lua_State* state, const TypeInfo& type, void* map) {
    struct Context {
        lua_State* state;
        const TypeInfo& type;
    } context{state, type};
    lua_newtable(state);
    type.map->visit(map, &context, [](void* data, const void* key, void* value) {
        auto& [state, type] = *static_cast<Context*>(data);
        Push(state, Boxed(*type.key, key));
        Push(state, Boxed(*type.element, value));
        lua_rawset(state, -3);
    });
}

void LuaValues::PushObject(lua_State* state, const Boxed& value) {
    new (lua_newuserdatauv(state, sizeof(Boxed), 0)) Boxed(value);
    luaL_setmetatable(state, ObjectKind);
}

// ---- from scripts

Boxed LuaValues::Read(lua_State* state, int index) {
    switch (lua_type(state, index)) {
        case LUA_TBOOLEAN:
            return lua_toboolean(state, index) != 0;
        case LUA_TSTRING:
            return Text(TextAt(state, index));
        case LUA_TNUMBER: {
            if (!lua_isinteger(state, index)) return lua_tonumber(state, index);
            const int64_t number = lua_tointeger(state, index);
            return number == static_cast<int32_t>(number) ? Boxed(static_cast<int32_t>(number))
                                                          : Boxed(number);
        }
        case LUA_TFUNCTION:
            lua_pushvalue(state, index);
            return Ref<AnyFunction>(Make<LuaFunction>(EnvironmentOf(state)));
        case LUA_TTABLE:
            return lua_rawlen(state, index) > 0 ? Read(state, index, TypeOf<std::vector<Boxed>>())
                                                : Read(state, index, TypeOf<OrderedMap<Text, Boxed>>());
        case LUA_TUSERDATA:
            return ObjectAt(state, index) ? *ObjectAt(state, index) : Boxed();
        default:
            return {};
    }
}

Boxed LuaValues::Read(lua_State* state, int index, const TypeInfo& type) {
    if (*type.id == typeid(Boxed)) return Read(state, index);
    if (!type.construct) return {};
    const auto storage = std::make_unique<std::byte[]>(type.size);
    type.construct(storage.get());
    const bool fits = ReadInto(state, index, type, storage.get());
    Boxed value = fits ? Boxed(type, storage.get()) : Boxed();
    type.destroy(storage.get());
    if (!fits)
        throw LuaException(std::string(luaL_typename(state, index)) + " cannot be used as " +
                           TypeName(type).Str());
    return value;
}

bool LuaValues::ReadInto(lua_State* state, int index, const TypeInfo& type, void* value) {
    if (*type.id == typeid(Boxed)) return *static_cast<Boxed*>(value) = Read(state, index), true;
    switch (type.kind) {
        case TypeKind::Bool:
            return *static_cast<bool*>(value) = lua_toboolean(state, index), true;
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
        case TypeKind::Float:
        case TypeKind::Double:
            return ReadNumber(state, index, type, value);
        case TypeKind::Enum:
            return ReadEnum(state, index, type, value);
        case TypeKind::Text:
            if (lua_isnil(state, index)) return true;
            return lua_isstring(state, index) && FromText(type, value, TextAt(state, index));
        case TypeKind::List:
        case TypeKind::Map:
            return lua_istable(state, index) && ReadTable(state, index, type, value);
        case TypeKind::Reference: {
            if (lua_isnil(state, index)) return true;
            Boxed* box = ObjectAt(state, index);
            return box && box->Type()->kind == TypeKind::Reference &&
                   type.reference->set(value, box->Type()->reference->get(box->Data()));
        }
        case TypeKind::Record: {
            if (type.fromFunction && lua_isfunction(state, index)) {
                lua_pushvalue(state, index);
                type.fromFunction(value, Make<LuaFunction>(EnvironmentOf(state)));
                return true;
            }
            const Boxed* box = ObjectAt(state, index);
            if (!box || *box->Type()->id != *type.id) return false;
            return type.assign(value, box->Data()), true;
        }
        default:
            return true;
    }
}

bool LuaValues::ReadNumber(lua_State* state, int index, const TypeInfo& type, void* value) {
    if (!lua_isnumber(state, index)) return false;
    const double number = lua_tonumber(state, index);
    if (type.kind == TypeKind::Double) return *static_cast<double*>(value) = number, true;
    if (type.kind == TypeKind::Float) return *static_cast<float*>(value) = static_cast<float>(number), true;
    int isWhole = 0;
    const lua_Integer whole = lua_tointegerx(state, index, &isWhole);
    return isWhole && StoreWhole(type, value, whole);
}

/// By number or name.
bool LuaValues::ReadEnum(lua_State* state, int index, const TypeInfo& type, void* value) {
    if (lua_type(state, index) == LUA_TSTRING) return FromText(type, value, TextAt(state, index));
    return ReadNumber(state, index, type, value);
}

bool LuaValues::ReadTable(lua_State* state, int index, const TypeInfo& type, void* value) {
    index = lua_absindex(state, index);
    bool fits = true;
    if (type.kind == TypeKind::List) {
        for (lua_Unsigned i = 1; i <= lua_rawlen(state, index); ++i) {
            lua_rawgeti(state, index, static_cast<lua_Integer>(i));
            fits = fits && ReadInto(state, -1, *type.element, type.list->append(value));
            lua_pop(state, 1);
        }
        return fits;
    }
    for (lua_pushnil(state); lua_next(state, index) != 0; lua_pop(state, 1)) {
        const Boxed key = Read(state, -2, *type.key);
        fits = fits && ReadInto(state, -1, *type.element, type.map->insert(value, key.Data()));
    }
    return fits;
}

// ---- objects

int LuaValues::IndexObject(lua_State* state) {
    return Guard(state, [=] {
        const auto [type, start] = PlaceOf(*ObjectAt(state, 1));
        if (!type || !PushMember(state, *type, start, TextAt(state, 2))) lua_pushnil(state);
        return 1;
    });
}

int LuaValues::SetInObject(lua_State* state) {
    return Guard(state, [=] {
        const auto [type, start] = PlaceOf(*ObjectAt(state, 1));
        if (type) SetMember(state, *type, start, TextAt(state, 2));
        return 0;
    });
}

bool LuaValues::PushMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name) {
    const bool showsPrivate = EnvironmentOf(state)._showsPrivate;
    const auto shown = [=](Access access) { return access == Access::Public || showsPrivate; };
    if (const FieldInfo* field = type.FindField(name);
        field && shown(field->access) && (object || field->IsStatic()))
        return Push(state, Boxed(*field->type, field->In(object))), true;
    const MethodInfo* method = nullptr;
    for (const ClassInfo* owner = &type; owner && !method; owner = owner->Base())
        for (const MethodInfo& each : owner->methods)
            if (each.name == name && shown(each.access)) method = &each;
    if (!method) return false;
    lua_pushlightuserdata(state, const_cast<MethodInfo*>(method));
    lua_pushcclosure(state, CallMethod, 1);
    return true;
}

/// A field, or the setter of a property.
void LuaValues::SetMember(lua_State* state, const ClassInfo& type, void* object, std::string_view name) {
    if (const FieldInfo* field = type.FindField(name);
        field && (field->access == Access::Public || EnvironmentOf(state)._showsPrivate) &&
        field->type->assign && !field->isConst && (object || field->IsStatic())) {
        Boxed value = Read(state, 3, *field->type);
        return field->type->assign(field->In(object), value.Fit(*field->type));
    }
    const PropertyInfo* property = type.FindProperty(name);
    if (!property || !property->setter)
        throw LuaException(std::string(type.name) + " has no \"" + std::string(name) +
                           "\" that could be set");
    property->setter->Invoke(object, {Read(state, 3, *property->setter->signature->parameters[0])});
}

/// `object:Method(…)` brings the object first; a static method gets only its arguments.
int LuaValues::CallMethod(lua_State* state) {
    return Guard(state, [=] {
        const auto& method = *static_cast<const MethodInfo*>(lua_touserdata(state, lua_upvalueindex(1)));
        if (method.isOverloaded)
            throw LuaException(std::string(method.name) + " has several forms: scripts cannot call it");
        int next = 1;
        void* object = nullptr;
        if (!method.IsStatic()) {
            Boxed* self = ObjectAt(state, next++);
            if (!self) throw LuaException(std::string(method.name) + " is called on an object: use a colon");
            object = PlaceOf(*self).start;
        }
        std::vector<Boxed> arguments;
        for (const TypeInfo* type : method.signature->parameters) {
            if (next > lua_gettop(state)) lua_settop(state, next);
            arguments.push_back(Read(state, next++, *type));
        }
        Push(state, method.Invoke(object, std::move(arguments)));
        return 1;
    });
}

int LuaValues::CompareObjects(lua_State* state) {
    return Guard(state, [=] {
        const Boxed *a = ObjectAt(state, 1), *b = ObjectAt(state, 2);
        lua_pushboolean(state, a && b && *a == *b);
        return 1;
    });
}

int LuaValues::WriteObject(lua_State* state) {
    return Guard(state, [=] {
        const Boxed& box = *ObjectAt(state, 1);
        Push(state, ToText(*box.Type(), box.Data()));
        return 1;
    });
}

int LuaValues::CollectObject(lua_State* state) {
    ObjectAt(state, 1)->~Boxed();
    return 0;
}

int LuaValues::IsAlive(lua_State* state) {
    return Guard(state, [=] {
        Boxed* box = ObjectAt(state, 1);
        const bool isObject = box && box->Type()->kind == TypeKind::Reference;
        const Shared* object = isObject ? box->Type()->reference->get(box->Data()) : nullptr;
        lua_pushboolean(state, object && object->IsAlive());
        return 1;
    });
}

// ---- classes

/// What is no global of the scripts may be a class, an enum or a namespace.
int LuaValues::IndexGlobal(lua_State* state) {
    return Guard(state, [=] {
        if (!PushNamed(state, std::string(TextAt(state, 2)))) lua_pushnil(state);
        return 1;
    });
}

bool LuaValues::PushNamed(lua_State* state, const std::string& name) {
    const LuaEnvironment& environment = EnvironmentOf(state);
    if (!environment._exposes || name.size() >= sizeof(NamedThing::prefix)) return false;
    NamedThing thing{ClassInfo::Find(name), EnumInfo::Find(name), {}};
    if (thing.type && !environment._exposes(*thing.type)) thing.type = nullptr;
    bool isNamespace = false;
    for (const ClassInfo* type : ClassInfo::All())
        isNamespace |= std::string_view(type->name).starts_with(name + "::");
    if (!thing.type && !thing.enumeration && !isNamespace) return false;
    name.copy(thing.prefix, name.size());
    new (lua_newuserdatauv(state, sizeof(NamedThing), 0)) NamedThing(thing);
    luaL_setmetatable(state, ClassKind);
    return true;
}

int LuaValues::IndexClass(lua_State* state) {
    return Guard(state, [=] {
        const NamedThing& thing = *ClassAt(state, 1);
        const std::string name(TextAt(state, 2));
        const EnumValue* value = thing.enumeration ? thing.enumeration->FindName(name) : nullptr;
        if (value)
            lua_pushinteger(state, value->value);
        else if (!(thing.type && PushMember(state, *thing.type, nullptr, name)) &&
                 !PushNamed(state, std::string(thing.prefix) + "::" + name))
            lua_pushnil(state);
        return 1;
    });
}

int LuaValues::SetInClass(lua_State* state) {
    return Guard(state, [=] {
        const NamedThing& thing = *ClassAt(state, 1);
        if (!thing.type) throw LuaException(std::string(thing.prefix) + " is no class");
        SetMember(state, *thing.type, nullptr, TextAt(state, 2));
        return 0;
    });
}

int LuaValues::CreateObject(lua_State* state) {
    return Guard(state, [=] {
        const NamedThing& thing = *ClassAt(state, 1);
        if (!thing.type || !thing.type->create)
            throw LuaException(std::string(thing.prefix) + " cannot be created by scripts");
        Push(state, Ref<Shared>::Adopt(thing.type->create()));
        return 1;
    });
}

// ---- patches

std::function<bool(const ClassInfo&)> LuaPatches::allowed;

/// `hotfix(Class, "Method", function)` or `hotfix(Class, {Method = function, …})`.
int LuaPatches::Install(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const NamedThing* thing = ClassAt(state, 1);
        const ClassInfo* type = thing ? thing->type : ClassInfo::Find(TextAt(state, 1));
        if (!type) throw LuaException("hotfix needs a class first");
        if (!lua_istable(state, 2)) {
            lua_settop(state, 3);
            Install(state, *type, TextAt(state, 2), 3);
            return 0;
        }
        for (lua_pushnil(state); lua_next(state, 2) != 0; lua_pop(state, 1)) {
            lua_pushvalue(state, -2);
            const std::string method(TextAt(state, -1));
            lua_pop(state, 1);
            Install(state, *type, method, lua_gettop(state));
        }
        return 0;
    });
}

namespace {

struct InstalledPatch {
    const ClassInfo* owner;
    const PatchInfo* method;
    Ref<LuaFunction> function;
};

}  // namespace

/// All overloads of the name are replaced.
void LuaPatches::Install(lua_State* state, const ClassInfo& type, std::string_view name, int function) {
    bool found = false;
    LuaEnvironment& environment = LuaValues::EnvironmentOf(state);
    for (const PatchInfo& method : type.patches) {
        if (method.name != name || !method.slot || !method.replacement || (allowed && !allowed(type)))
            continue;
        found = true;
        Remove(*method.slot);
        if (lua_isnil(state, function)) continue;
        lua_pushvalue(state, function);
        method.slot->patch = new InstalledPatch{&type, &method, Make<LuaFunction>(environment)};
        method.slot->replacement = method.replacement;
        environment._patched.push_back(method.slot);
    }
    if (!found)
        throw LuaException("no field __Hotfix for " + std::string(type.name) + "::" + std::string(name));
}

void LuaPatches::Remove(PatchSlot& slot) {
    slot.replacement = nullptr;
    delete static_cast<const InstalledPatch*>(std::exchange(slot.patch, nullptr));
}

namespace {

std::vector<Boxed> WithObject(const InstalledPatch& patch, void* object, std::vector<Boxed> arguments) {
    if (object && patch.owner->toShared)
        arguments.insert(arguments.begin(), Boxed(patch.owner->toShared(object)));
    return arguments;
}

}  // namespace

Boxed LuaPatches::Run(const PatchSlot& slot, void* object, std::vector<Boxed>& arguments) {
    const InstalledPatch patch = *static_cast<const InstalledPatch*>(slot.patch);
    return patch.function->Call(WithObject(patch, object, arguments), *patch.method->signature->result);
}

Routine LuaPatches::RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) {
    const InstalledPatch patch = *static_cast<const InstalledPatch*>(slot.patch);
    return patch.function->Run(WithObject(patch, object, std::move(arguments)));
}

}  // namespace engine
