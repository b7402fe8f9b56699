#pragma once

#include "engine/script/LuaEnvironment.h"
#include "game/common/Singleton.h"

/// The one world of scripts that the whole game shares. There is no main script yet.
class LuaEnvManager : public Singleton<LuaEnvManager> {
public:
    engine::LuaEnvironment& Env();

private:
    engine::Ref<engine::LuaEnvironment> _env;
};
