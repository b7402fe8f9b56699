#pragma once

#include "game/common/MonoSingleton.h"
#include "game/scripts/LuaFuncMgr.h"

/// The one world of scripts that the whole game shares. Its main script, luaScript_main, comes with the
/// bundles: it corrects methods of the game and has the functions that the game leaves to scripts.
class LuaEnvManager : public MonoSingleton<LuaEnvManager> {
public:
    /// Made when it is first asked for.
    engine::LuaEnvironment& Env();
    const LuaFuncMgr& FuncMgr() const { return _funcMgr; }

    /// To be called whenever all bundles have been loaded. The main script runs once in each environment;
    /// what is wrong with it is logged.
    void LoadMainSctipt();
    /// To be called before the bundles are loaded anew. Methods get their own bodies back, and no callback is
    /// awaited any more; the functions of FuncMgr stay until the next main script.
    void Unload();

    /// For scripts: waits for whatever can be waited for, or one frame, and calls back.
    void YieldAndCallback(engine::Boxed toYield, engine::Callable<void()> callback);

    /// The text of a module, for any environment; what is missing is logged.
    static engine::Text CustomLuaLoader(std::string_view module);

    void Update() override;

protected:
    void Construct() override;
    void Release() override;

private:
    static engine::Routine CallAfter(engine::Boxed toYield, engine::Callable<void()> callback);
    void HandleLog(const std::string& text, const std::string& stack, engine::LogType type);

    engine::Ref<engine::LuaEnvironment> _env;
    LuaFuncMgr _funcMgr;
    double _lastTick = 0;
};
