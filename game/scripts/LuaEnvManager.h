#pragma once

#include "game/common/MonoSingleton.h"
#include "game/scripts/LuaFuncMgr.h"

/// The Lua environment of the whole game. Its main script, luaScript_main, is in the bundles. It corrects
/// methods of the game, and defines the functions of LuaFuncMgr.
class LuaEnvManager : public MonoSingleton<LuaEnvManager> {
public:
    /// The environment, which is created when it is first asked for.
    engine::LuaEnvironment& Env();
    const LuaFuncMgr& FuncMgr() const { return _funcMgr; }

    /// Runs the main script, once in each environment. Call it whenever all bundles have been loaded. Errors
    /// in the script are logged.
    void LoadMainSctipt();
    /// Ends all scripts. Call it before the bundles are loaded again. Replaced methods become the original
    /// ones, and callbacks of scripts are cancelled. The functions of FuncMgr stay until the next main
    /// script.
    void Unload();

    /// Scripts call this to wait: it calls back after the operation, or after one frame.
    void YieldAndCallback(engine::Boxed toYield, engine::Callable<void()> callback);

    /// The source of a module, for any environment. A missing one is logged.
    static engine::Text CustomLuaLoader(std::string_view module);

    void Update() override;

protected:
    void Construct() override;
    void Release() override;

private:
    static engine::Routine CallAfter(engine::Boxed toYield, engine::Callable<void()> callback);
    void HandleLog(const std::string& text, const std::string& stack, engine::LogType type);
    void TellFault();

    engine::Ref<engine::LuaEnvironment> _env;
    LuaFuncMgr _funcMgr;
    double _lastTick = 0;
};
