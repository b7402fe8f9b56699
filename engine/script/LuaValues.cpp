/*
 * Converts values between C++ and Lua in both directions, steered by TypeInfo. Push chooses by the
 * kind of type and calls itself for the elements of lists and maps; Read makes a default value of
 * the wanted type and lets ReadInto fill it. Lua has fewer types than C++, so SetElement notes the
 * types of boxed elements in the registry, and ReadElement looks them up when the table comes
 * back. Call turns errors of scripts into LuaException, and PushError turns C++ exceptions into
 * texts for Lua.
 */
#include "engine/script/LuaValues.h"

#include "engine/core/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/reflect/HeldRoutine.h"
#include "engine/reflect/TextConversion.h"
#include "engine/script/LuaFunction.h"
#include "engine/script/LuaObjects.h"

namespace engine {
namespace {

// Scripts know only two types of numbers, and one of tables. So that they can hand on a table of any values
// that they were given, Lua's registry has the types of its elements, by their keys.

bool LosesType(const TypeInfo& type) {
    // The range test relies on the order of TypeKind. Without a remembered type, a boxed float 0.5
    // would come back as a double, and a boxed short 7 as an int32_t.
    return type.list || type.map || type.kind == TypeKind::Enum ||
           (type.kind >= TypeKind::Byte && type.kind <= TypeKind::Double);
}

/// Pushes the types of this table's elements; nil when there are none.
void PushTypesOf(lua_State* state, int table) {
    // The subtable is on the stack either way. False means that it was just created, so the
    // metatable is set once.
    if (!luaL_getsubtable(state, LUA_REGISTRYINDEX, "engine.types")) {
        lua_newtable(state);
        lua_pushstring(state, "k");  // forgets tables that no script uses any more
        lua_setfield(state, -2, "__mode");
        lua_setmetatable(state, -2);
    }
    // Two values stay on the stack, the registry's table and the result above it; callers drop
    // them with their LuaStack.
    lua_pushvalue(state, table);
    lua_rawget(state, -2);
}

/// Remembers the type for the key on the stack, of the table below it.
void RememberType(lua_State* state, const TypeInfo& type) {
    const LuaStack stack(state);
    const int key = stack.Top(), table = key - 1;
    PushTypesOf(state, table);
    if (lua_isnil(state, -1)) {
        // The new table takes the place of the nil, and the rawset at -4 files it in the
        // registry's table under the value table. It stays on top for the key that is set below.
        lua_newtable(state);
        lua_replace(state, -2);
        lua_pushvalue(state, table);
        lua_pushvalue(state, -2);
        lua_rawset(state, -4);
    }
    lua_pushvalue(state, key);
    // This is a bare pointer, so the TypeInfo must outlive the entry.
    lua_pushlightuserdata(state, const_cast<TypeInfo*>(&type));
    lua_rawset(state, -3);
}

// Null when the table or the key has no entry. Both indexes must be absolute, as values are pushed
// before they are used.
const TypeInfo* FindType(lua_State* state, int table, int key) {
    const LuaStack stack(state);
    PushTypesOf(state, table);
    if (lua_isnil(state, -1)) return nullptr;
    lua_pushvalue(state, key);
    lua_rawget(state, -2);
    return static_cast<const TypeInfo*>(lua_touserdata(state, -1));
}

}  // namespace

// The extra space must already hold the pointer. Lua copies this space from the main thread into a
// new coroutine, so the state of a coroutine works here, too.
LuaEnvironment& LuaValues::EnvironmentOf(lua_State* state) {
    return **static_cast<LuaEnvironment**>(lua_getextraspace(state));
}

// The view points into Lua's memory and holds while the string stays reachable, for example on the
// stack. A number at the index is turned into a string in place; other types give an empty view.
std::string_view LuaValues::TextAt(lua_State* state, int index) {
    size_t size = 0;
    const char* text = lua_tolstring(state, index, &size);
    return text ? std::string_view(text, size) : std::string_view();
}

// The function must lie right below its arguments. With 2 arguments and a top of 7 it is at 5: the
// handler takes 5 and moves it to 6, the results start at 6, and removing the handler brings them
// to 5. After an error the top is 4, with function and arguments gone.
void LuaValues::Call(lua_State* state, int arguments, int results) {
    const LuaEnvironment::Turn turn(state);
    const int handler = lua_gettop(state) - arguments;
    lua_pushcfunction(state, [](lua_State* inner) {
        luaL_tolstring(inner, 1, nullptr);  // scripts can throw any value
        return 1;
    });
    lua_insert(state, handler);
    const int status = lua_pcall(state, arguments, results, handler);
    lua_remove(state, handler);
    if (status == LUA_OK) return;
    // Copied before the pop, after which Lua may free the string.
    const std::string text(TextAt(state, -1));
    lua_pop(state, 1);
    throw LuaException(text);
}

void LuaValues::PushError(lua_State* state, const std::exception& error) {
    if (const auto* ofScript = dynamic_cast<const LuaException*>(&error)) {
        lua_pushstring(state, ofScript->Bare());  // this text already contains its place
        return;
    }
    // Level 1 is the caller of the running C function, so the text starts with the place in the
    // script that made the call.
    luaL_where(state, 1);
    lua_pushstring(state, error.what());
    lua_concat(state, 2);
}

// ---- to scripts

void LuaValues::Push(lua_State* state, const Boxed& value) {
    if (value.IsNone())
        lua_pushnil(state);
    else
        Push(state, *value.Type(), value.Data());
}

// Callers such as SetElement count on exactly one new value on the stack, which is nil for none.
void LuaValues::Push(lua_State* state, const TypeInfo& type, const void* value) {
    // Containers get here again while their own tables and keys are still on the stack, so room is
    // reserved at each level.
    if (!lua_checkstack(state, LUA_MINSTACK)) throw Error("too many values for a script");
    if (*type.id == typeid(Boxed)) return Push(state, *static_cast<const Boxed*>(value));
    void* data = const_cast<void*>(value);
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
            const Text text = ToText(type, data);
            if (text.IsNone()) return lua_pushnil(state);
            lua_pushlstring(state, text.CStr(), text.Size());
            return;
        }
        case TypeKind::List:
            return PushList(state, type, data);
        case TypeKind::Map:
            return PushMap(state, type, data);
        case TypeKind::Reference:
            return LuaObjects::PushReference(state, type.reference->get(data));
        case TypeKind::Record:
            if (type.callable) return PushCallable(state, type, data);
            return LuaObjects::PushRecord(state, type, data);
    }
}

void LuaValues::PushList(lua_State* state, const TypeInfo& type, void* list) {
    lua_newtable(state);
    // Element 0 gets key 1, where Lua's sequences start. An element pushed as nil leaves a gap,
    // and lua_rawlen may then give a shorter length.
    for (size_t i = 0; i < type.list->size(list); ++i) {
        lua_pushinteger(state, static_cast<lua_Integer>(i) + 1);
        SetElement(state, *type.element, type.list->at(list, i));
    }
}

void LuaValues::PushMap(lua_State* state, const TypeInfo& type, void* map) {
    // The callback captures nothing, and reaches the state and the type through its data pointer.
    struct Context {
        lua_State* state;
        const TypeInfo& type;
    } context{state, type};
    lua_newtable(state);
    type.map->visit(map, &context, [](void* data, const void* key, void* value) {
        const auto [state, type] = *static_cast<Context*>(data);
        Push(state, *type.key, key);
        if (lua_isnil(state, -1)) return lua_pop(state, 1);  // nil can't be a key
        SetElement(state, *type.element, value);
    });
}

/// Puts an element into the table on the stack, under the key that lies above it.
void LuaValues::SetElement(lua_State* state, const TypeInfo& type, const void* element) {
    // The type is remembered before the push, while the key is on top and the table right below
    // it, where RememberType expects them. The rawset then removes key and element, so the table
    // is on top again.
    const Boxed* box = *type.id == typeid(Boxed) ? static_cast<const Boxed*>(element) : nullptr;
    if (box && !box->IsNone() && LosesType(*box->Type())) RememberType(state, *box->Type());
    Push(state, type, element);
    lua_rawset(state, -3);
}

void LuaValues::PushCallable(lua_State* state, const TypeInfo& type, const void* callable) {
    if (type.callable->isEmpty(callable)) return lua_pushnil(state);
    LuaObjects::PushRecord(state, type, callable);
    // The upvalue holds the record for CallCallable, and lets ReadFunction give C++ the callable
    // itself instead of a wrapped Lua function.
    lua_pushcclosure(state, CallCallable, 1);
}

int LuaValues::CallCallable(lua_State* state) {
    return Guard(state, [=] {
        const Boxed function = LuaObjects::Read(state, lua_upvalueindex(1));
        const CallableAccess& access = *function.Type()->callable;
        if (!access.call) throw Error("scripts cannot call " + TypeName(*function.Type()));
        std::vector<Boxed> arguments = ReadArguments(state, 1, access.parameters);
        // The call gets bare pointers obtained from the boxes, so arguments must stay as it is
        // until the call returns.
        std::vector<void*> places;
        for (size_t i = 0; i < arguments.size(); ++i)
            places.push_back(arguments[i].Fit(*access.parameters[i]));
        // A result of none is pushed as nil, so the count of 1 holds for it, too.
        Push(state, access.call(function.Data(), places.data()));
        return 1;
    });
}

// ---- from scripts

Boxed LuaValues::Read(lua_State* state, int index) {
    // Without a wanted type, Lua's own type decides. Nil and coroutines end in the default case,
    // as none.
    switch (lua_type(state, index)) {
        case LUA_TBOOLEAN:
            return lua_toboolean(state, index) != 0;
        case LUA_TSTRING:
            return Text(TextAt(state, index));
        case LUA_TNUMBER: {
            if (!lua_isinteger(state, index)) return lua_tonumber(state, index);
            const int64_t number = lua_tointeger(state, index);
            // Numbers that survive the cast become int32_t: 7 does, while 3000000000 would turn
            // into -1294967296 and therefore stays an int64_t.
            return number == static_cast<int32_t>(number) ? Boxed(static_cast<int32_t>(number))
                                                          : Boxed(number);
        }
        case LUA_TFUNCTION:
            // LuaFunction takes the function from the top of the stack, so it gets a copy, and the
            // value at index stays.
            lua_pushvalue(state, index);
            return Ref<AnyFunction>(Make<LuaFunction>(EnvironmentOf(state)));
        case LUA_TTABLE:
            // A table with a length is read as a list, so {1, 2, x = 3} gives 1 and 2 without x.
            // An empty table becomes an empty map.
            return lua_rawlen(state, index) > 0 ? Read(state, index, TypeOf<std::vector<Boxed>>())
                                                : Read(state, index, TypeOf<OrderedMap<Text, Boxed>>());
        case LUA_TUSERDATA:
            return LuaObjects::Read(state, index);
        default:
            return {};
    }
}

Boxed LuaValues::Read(lua_State* state, int index, const TypeInfo& type) {
    if (*type.id == typeid(Boxed)) return Read(state, index);
    if (type.kind == TypeKind::Void) return {};
    // The default is what remains where ReadInto accepts a value without writing, such as nil for
    // a Text.
    Boxed value = Boxed::DefaultOf(type);
    if (!ReadInto(state, index, type, value.Data()))
        throw Error(luaL_typename(state, index) + std::string(" cannot be used as ") + TypeName(type).Str());
    return value;
}

std::vector<Boxed> LuaValues::ReadArguments(lua_State* state, int first,
                                            std::span<const TypeInfo* const> types, uint16_t written) {
    // The count is taken before missing arguments are filled up with nil, so that the loop for the
    // rest sees just what was given. For the types int and std::vector<Boxed>, f(1, 2, 3) gives 1
    // and the list 2, 3, while f(1) gives 1 and an empty list. A table in the last place is taken
    // as the list itself.
    const int given = lua_gettop(state);
    const int last = first + static_cast<int>(types.size()) - 1;
    if (given < last) lua_settop(state, last);
    const bool isSpread = TakesRest(types) && !lua_istable(state, last);
    std::vector<Boxed> arguments;
    for (const TypeInfo* type : types.first(types.size() - isSpread)) {
        // The lowest bit of written belongs to the current type, and moves on with first. For such
        // an argument nil gives a default value, where Read would refuse it for an int.
        const bool isLeftOut = written & 1 && lua_isnil(state, first) && *type->id != typeid(Boxed);
        arguments.push_back(isLeftOut ? Boxed::DefaultOf(*type) : Read(state, first, *type));
        ++first, written >>= 1;
    }
    if (!isSpread) return arguments;
    std::vector<Boxed> rest;
    while (first <= given) rest.push_back(Read(state, first++));
    // The rest is a single boxed list, so there is one argument for each type.
    arguments.emplace_back(rest);
    return arguments;
}

bool LuaValues::TakesRest(std::span<const TypeInfo* const> types) {
    return !types.empty() && *types.back()->id == typeid(std::vector<Boxed>);
}

/// Reads a value into memory of this type. False when it does not fit.
bool LuaValues::ReadInto(lua_State* state, int index, const TypeInfo& type, void* value) {
    if (*type.id == typeid(Boxed)) return *static_cast<Boxed*>(value) = Read(state, index), true;
    // Userdata goes on to the switch below, since it may hold an object that fits as it is.
    if (*type.id == typeid(Json) && !lua_isuserdata(state, index))
        return *static_cast<Json*>(value) = ReadJson(state, index), true;
    if (*type.id == typeid(ClassInfo)) {
        const ClassInfo* named = lua_isuserdata(state, index) ? LuaObjects::ClassAt(state, index) : nullptr;
        return named && (*static_cast<ClassInfo*>(value) = *named, true);
    }
    switch (type.kind) {
        case TypeKind::Void:
            return true;
        case TypeKind::Bool:
            // Every value fits, by Lua's rule: nil and false are false, while 0 and an empty
            // string are true.
            return *static_cast<bool*>(value) = lua_toboolean(state, index), true;
        case TypeKind::Enum:
            if (lua_type(state, index) == LUA_TSTRING) return FromText(type, value, TextAt(state, index));
            return ReadNumber(state, index, type, value);
        case TypeKind::Byte:
        case TypeKind::Short:
        case TypeKind::Int:
        case TypeKind::Long:
        case TypeKind::Float:
        case TypeKind::Double:
            return ReadNumber(state, index, type, value);
        case TypeKind::Text: {
            if (lua_isnil(state, index)) return true;
            // ReadMap reads its keys through here while lua_next still needs them. Turning the key
            // 5 into "5" in place would break the traversal.
            const LuaStack stack(state);
            lua_pushvalue(state, index);  // a number turns into a text where it is read as one
            return lua_isstring(state, -1) && FromText(type, value, TextAt(state, -1));
        }
        case TypeKind::List:
        case TypeKind::Map:
            return lua_istable(state, index) && ReadTable(state, index, type, value);
        case TypeKind::Reference:
        case TypeKind::Record:
            if (lua_isfunction(state, index)) return ReadFunction(state, index, type, value);
            return ReadObject(state, index, type, value);
    }
    return false;
}

Json LuaValues::ReadJson(lua_State* state, int index) {
    switch (lua_type(state, index)) {
        case LUA_TBOOLEAN:
            return lua_toboolean(state, index) != 0;
        case LUA_TNUMBER:
            if (lua_isinteger(state, index)) return static_cast<int64_t>(lua_tointeger(state, index));
            return lua_tonumber(state, index);
        case LUA_TSTRING:
            return TextAt(state, index);
        case LUA_TTABLE: {
            // As in Read, a length makes a list, and an empty table becomes an object without
            // members. Nested tables pass through ReadTable, whose limit ends those that contain
            // themselves.
            if (lua_rawlen(state, index) > 0)
                return Read(state, index, TypeOf<Json::List>()).As<Json::List>();
            Json::Object members;
            for (const auto& [name, member] :
                 Read(state, index, TypeOf<OrderedMap<Text, Json>>()).As<OrderedMap<Text, Json>>())
                members.push_back({name, member});
            return members;
        }
        case LUA_TNIL:
            return nullptr;
        default:
            throw Error(luaL_typename(state, index) + std::string(" cannot be written as JSON"));
    }
}

bool LuaValues::ReadNumber(lua_State* state, int index, const TypeInfo& type, void* value) {
    // Strings that Lua can convert count as numbers, too, so "12" fits an int.
    if (!lua_isnumber(state, index)) return false;
    const double number = lua_tonumber(state, index);
    if (type.kind == TypeKind::Double) return *static_cast<double*>(value) = number, true;
    if (type.kind == TypeKind::Float) return *static_cast<float*>(value) = static_cast<float>(number), true;
    int isWhole = 0;
    // Read again from Lua, since a double is exact only up to 2^53. 3.0 counts as whole and gives
    // 3, while 3.5 is refused.
    const lua_Integer whole = lua_tointegerx(state, index, &isWhole);
    return isWhole && StoreWhole(type, value, whole);
}

bool LuaValues::ReadTable(lua_State* state, int index, const TypeInfo& type, void* value) {
    // The limit counts stack slots. Each level keeps a key and an element there, so it is reached
    // at about 250 nested tables.
    constexpr int deepest = 500;  // needed since a table may contain itself
    if (lua_gettop(state) > deepest || !lua_checkstack(state, LUA_MINSTACK))
        throw Error("a table is nested too deeply to leave its script");
    // The index may be relative, as -1 is for nested tables, and would point elsewhere after the
    // first push.
    if (type.kind == TypeKind::List)
        ReadList(state, lua_absindex(state, index), type, value);
    else
        ReadMap(state, lua_absindex(state, index), type, value);
    return true;
}

/// Reads an element of a table. One of any type gets the one that it had in C++, unless the script has put in
/// something else.
Boxed LuaValues::ReadElement(lua_State* state, int table, int key, int element, const TypeInfo& type) {
    // The key is made absolute because FindType pushes values before it reads the key; table must
    // already be absolute.
    const TypeInfo* own =
        *type.id == typeid(Boxed) ? FindType(state, table, lua_absindex(state, key)) : nullptr;
    if (!own) return Read(state, element, type);
    try {
        // Being inside the try block, it restores the stack before the handler runs, which needs
        // element, a relative index, to mean the same value again.
        const LuaStack stack(state);  // an error may leave something there
        return Read(state, element, *own);
    } catch (const Error&) {
        return Read(state, element);
    }
}

void LuaValues::ReadList(lua_State* state, int index, const TypeInfo& type, void* list) {
    const auto size = static_cast<lua_Integer>(lua_rawlen(state, index));
    for (lua_Integer i = 1; i <= size; ++i) {
        const LuaStack stack(state);
        // The key is pushed just for ReadElement, which finds it at -2 as it does in ReadMap.
        lua_pushinteger(state, i);
        lua_rawgeti(state, index, i);
        Boxed element = ReadElement(state, index, -2, -1, *type.element);
        type.element->assign(type.list->append(list), element.Fit(*type.element));
    }
}

void LuaValues::ReadMap(lua_State* state, int index, const TypeInfo& type, void* map) {
    for (lua_pushnil(state); lua_next(state, index) != 0; lua_pop(state, 1)) {
        // Restores the stack at the end of the body, so that lua_pop removes the element and
        // lua_next finds the key on top.
        const LuaStack stack(state);
        Boxed key = Read(state, -2, *type.key);
        Boxed element = ReadElement(state, index, -2, -1, *type.element);
        type.element->assign(type.map->insert(map, key.Fit(*type.key)), element.Fit(*type.element));
    }
}

bool LuaValues::ReadFunction(lua_State* state, int index, const TypeInfo& type, void* value) {
    // This closure was made by PushCallable, so its upvalue has the callable from C++. When that
    // does not fit the type, the closure is wrapped like a function of the script.
    if (lua_tocfunction(state, index) == CallCallable) {
        const LuaStack stack(state);
        lua_getupvalue(state, index, 1);
        if (ReadObject(state, -1, type, value)) return true;
    }
    lua_pushvalue(state, index);
    const auto function = Make<LuaFunction>(EnvironmentOf(state));
    if (type.reference) return type.reference->set(value, function);
    if (type.callable) return type.callable->assign(value, function), true;
    if (*type.id != typeid(HeldRoutine)) return false;
    // Where a routine is wanted, the function is run without arguments, and the routine it gives
    // is stored.
    Routine routine = function->Run({});
    return *static_cast<HeldRoutine*>(value) = routine, true;
}

bool LuaValues::ReadObject(lua_State* state, int index, const TypeInfo& type, void* value) {
    // Nil fits references and callables, and leaves the value untouched; other records refuse it.
    if (lua_isnil(state, index)) return type.reference || type.callable;
    Boxed object = lua_isuserdata(state, index) ? LuaObjects::Read(state, index) : Boxed();
    // The pointer is obtained from object, so the assignment has to happen while object lives.
    // Strings, numbers and tables leave object as none and do not fit.
    const void* fitting = object.IsNone() ? nullptr : object.Fit(type);
    if (fitting) type.assign(value, fitting);
    return fitting;
}

}  // namespace engine
