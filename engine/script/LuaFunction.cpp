#include "engine/script/LuaFunction.h"

#include "engine/script/LuaValues.h"

namespace engine {

LuaFunction::LuaFunction(LuaEnvironment& environment)
    : _environment(&environment), _reference(luaL_ref(environment._state, LUA_REGISTRYINDEX)) {}

LuaFunction::~LuaFunction() { luaL_unref(_environment->_state, LUA_REGISTRYINDEX, _reference); }

Boxed LuaFunction::Call(std::vector<Boxed> arguments) { return Call(std::move(arguments), TypeOf<Boxed>()); }

Boxed LuaFunction::Call(std::vector<Boxed> arguments, const TypeInfo& result) {
    const Ref<LuaFunction> keep = this;
    lua_State* state = _environment->_state;
    lua_rawgeti(state, LUA_REGISTRYINDEX, _reference);
    for (const Boxed& argument : arguments) LuaValues::Push(state, argument);
    LuaValues::Call(state, static_cast<int>(arguments.size()), 1);
    const int top = lua_gettop(state);
    try {
        Boxed value = result.kind == TypeKind::Void ? Boxed() : LuaValues::Read(state, -1, result);
        lua_settop(state, top - 1);
        return value;
    } catch (...) {
        lua_settop(state, top - 1);
        throw;
    }
}

Routine LuaFunction::Run(std::vector<Boxed> arguments) {
    const Ref<LuaEnvironment> environment = _environment;
    lua_State* thread = lua_newthread(environment->_state);
    const int kept = luaL_ref(environment->_state, LUA_REGISTRYINDEX);
    struct Release {
        lua_State* state;
        int reference;
        ~Release() { luaL_unref(state, LUA_REGISTRYINDEX, reference); }
    } const release{environment->_state, kept};

    lua_rawgeti(thread, LUA_REGISTRYINDEX, _reference);
    for (const Boxed& argument : arguments) LuaValues::Push(thread, argument);
    int given = static_cast<int>(arguments.size());
    for (;;) {
        int results = 0;
        const int status = lua_resume(thread, environment->_state, std::exchange(given, 0), &results);
        if (status == LUA_OK) co_return;
        if (status != LUA_YIELD) throw LuaException(lua_tostring(thread, -1));
        const Boxed wait = results > 0 ? LuaValues::Read(thread, -1) : Boxed();
        lua_pop(thread, results);
        if (wait.Is<Wait>())
            co_await wait.As<Wait>();
        else
            co_await NextFrame();
    }
}

}  // namespace engine
