#include "game/scripts/LuaFuncMgr.h"

#include "game/battle/flight/FlyControl.h"
#include "game/battle/flight/PlayerControl5.h"

using namespace engine;

namespace {

template <class R, class... Args>
void Read(LuaEnvironment& environment, const char* name, Callable<R(Args...)>& function) {
    function = environment.Global<R(Args...)>(name);
    if (!function) function = [name](Args...) -> R { throw Error("luaScript_main has no " + Text(name)); };
}

}  // namespace

void LuaFuncMgr::Refresh(LuaEnvironment& environment) {
    Read(environment, "LuaTest", LuaTest);
    Read(environment, "GetEnterAnimIdx", GetEnterAnimIdx);
    Read(environment, "GetPvpTerrain", GetPvpTerrain);
    Read(environment, "RefreshFlyParamWithFormula", RefreshFlyParamWithFormula);
    Read(environment, "CalcMedal", CalcMedal);
    Read(environment, "GetPhotonIdentity", GetPhotonIdentity);
    Read(environment, "DebugBS", DebugBS);
}
