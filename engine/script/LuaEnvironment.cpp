#include "engine/script/LuaEnvironment.h"

#include "engine/script/LuaFunction.h"
#include "engine/script/LuaValues.h"

namespace engine {

LuaEnvironment::LuaEnvironment() : _state(luaL_newstate()) {
    static LuaPatches patches;
    PatchRunner::Active = &patches;
    luaL_openlibs(_state);
    LuaValues::Register(*this);
}

LuaEnvironment::~LuaEnvironment() { lua_close(_state); }

void LuaEnvironment::Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers) {
    _exposes = std::move(classes);
    _showsPrivate = withPrivateMembers;
}

void LuaEnvironment::SetPatchable(std::function<bool(const ClassInfo&)> classes) {
    LuaPatches::allowed = std::move(classes);
}

std::vector<Boxed> LuaEnvironment::Run(std::string_view text, std::string_view chunkName) {
    const int before = lua_gettop(_state);
    const std::string name = "=" + std::string(chunkName);
    if (luaL_loadbuffer(_state, text.data(), text.size(), name.c_str()) != LUA_OK) {
        const std::string error = lua_tostring(_state, -1);
        lua_settop(_state, before);
        throw LuaException(error);
    }
    LuaValues::Call(_state, 0, LUA_MULTRET);
    std::vector<Boxed> results;
    for (int i = before + 1; i <= lua_gettop(_state); ++i) results.push_back(LuaValues::Read(_state, i));
    lua_settop(_state, before);
    return results;
}

Ref<AnyFunction> LuaEnvironment::FindFunction(std::string_view name) {
    lua_pushglobaltable(_state);
    lua_pushlstring(_state, name.data(), name.size());
    lua_rawget(_state, -2);
    lua_remove(_state, -2);
    if (lua_isfunction(_state, -1)) return Make<LuaFunction>(*this);
    lua_pop(_state, 1);
    return nullptr;
}

void LuaEnvironment::Tick() { lua_gc(_state, LUA_GCSTEP, 0); }

void LuaEnvironment::Unload() {
    const Ref<LuaEnvironment> keep = this;
    for (PatchSlot* slot : std::exchange(_patched, {})) LuaPatches::Remove(*slot);
    lua_gc(_state,
           LUA_GCCOLLECT);  // objects that scripts no longer use may hold functions of this environment
}

}  // namespace engine
