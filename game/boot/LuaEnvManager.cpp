/*
 * Creates the shared Lua environment on first use, with a class filter that accepts everything.
 */
#include "game/boot/LuaEnvManager.h"

using namespace engine;

LuaEnvironment& LuaEnvManager::Env() {
    if (!_env) {
        _env = Make<LuaEnvironment>();
        _env->Expose([](const ClassInfo&) { return true; });
    }
    return *_env;
}
