#include "game/scripts/LuaEnvManager.h"

#include "engine/scene/Time.h"
#include "game/common/Android.h"
#include "game/common/assets/Loader.h"
#include "game/scripts/ZQ_LuaGenConfig.h"
#include "game/scripts/ZQ_LuaHotfixConfig.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// Runs a step. An error is logged, after a line that says what to do about it.
template <class F>
void Try(F step, std::string_view advice) {
    try {
        step();
    } catch (const std::exception& error) {
        Log::Error(advice);
        Log::Exception(error);
    }
}

}  // namespace

void LuaEnvManager::Construct() { Log::AddListener({this, &LuaEnvManager::HandleLog}); }

/// Scripts may keep this object alive, and it keeps their functions, so the references have to be removed
/// here.
void LuaEnvManager::Release() {
    Log::RemoveListener({this, &LuaEnvManager::HandleLog});
    Unload();
    _funcMgr = {};
}

LuaEnvironment& LuaEnvManager::Env() {
    if (!_env) {
        _env = Make<LuaEnvironment>();
        _env->SetLoader(CustomLuaLoader);
        _env->Expose(ZQ_LuaGenConfig::Contains);
        _env->Classes().SetNames(ZQ_LuaHotfixConfig::ClassFor);
        _env->SetPatchable(ZQ_LuaHotfixConfig::Contains);
    }
    return *_env;
}

/// The source of a module. Scripts from updates replace those that came with the application.
Text LuaEnvManager::CustomLuaLoader(std::string_view module) {
    Ref<TextAsset> script = Loader::LuaLoader(module);
    if (!script) script = Assets::Find<TextAsset>("resources/script:" + std::string(module));
    if (script) return script->text;
    Log::Error(Format("{0}文件不存在!", module));
    return {};
}

void LuaEnvManager::LoadMainSctipt() {
    Try([this] { Env().Run("require 'luaScript_main'"); }, "Lua 脚本载入报错! 请检查 luaScript_main ");
    Try([this] { _funcMgr.Refresh(Env()); }, "Lua 环境初始化失败!请检查 lua 脚本!");
}

void LuaEnvManager::Unload() {
    StopRoutines();
    if (_env) _env->Unload();
    _env = nullptr;
}

void LuaEnvManager::YieldAndCallback(Boxed toYield, Callable<void()> callback) {
    StartRoutine(CallAfter(std::move(toYield), std::move(callback)));
}

Routine LuaEnvManager::CallAfter(Boxed toYield, Callable<void()> callback) {
    co_await LuaEnvironment::WaitFor(toYield);
    callback();
}

/// Cleans up in real time, so that it also happens while the game is paused.
void LuaEnvManager::Update() {
    constexpr double period = 1;
    const double now = Time::SinceStart();
    if (now - _lastTick <= period) return;
    _lastTick = now;
    if (_env) _env->Tick();
}

/// Tells the player when a script could not correct the game.
void LuaEnvManager::HandleLog(const std::string& text, const std::string& stack, LogType type) {
    if (type != LogType::Exception) return;
    Log::Info(text);
    if (text.find("LuaException") == text.npos || text.find("no field __Hotfix") == text.npos) return;
    UGUIDialogPage::WhenFree({this, &LuaEnvManager::TellFault});
    Android::ShowToast("热修复没有生效");
}

void LuaEnvManager::TellFault() {
    UGUIDialogPage::Show("部署有问题", "热修复没有生效", nullptr, {"Ok"},
                         {.closeVisible = false, .cancelable = false});
}
