#include "game/boot/console/CLILuaDebug.h"

#include "engine/data/Texts.h"
#include "engine/scene/Scenes.h"
#include "game/common/Extensions.h"
#include "game/scripts/LuaEnvManager.h"

using namespace engine;
using CLI::Result;

void CLILuaDebug::OnEnabled() { Listen(Scenes::Unloaded, &CLILuaDebug::ClearCache); }

void CLILuaDebug::OnDestroyed() {
    CLIDebug::OnDestroyed();
    if (_env) _env->Unload();
    _env = nullptr;
}

Result CLILuaDebug::ExecuteJob(const CLI::Job& job) {
    Log::Info(job.Data);
    const Text word = ToUpper(job.Data);
    if (word == "CC") {
        ClearCache();
        return Result::Success("Clear Cache");
    }
    if (word == "PC") {
        Log::Info(Extensions::ToStringExt(_cachedLocalVariables));
        return Result::Success("Print Cache");
    }
    return Result::Success(Run(job.Data));
}

Text CLILuaDebug::Run(const Text& line) {
    Text chunk;
    if (CacheLocalVariable)
        for (const auto& [name, definition] : _cachedLocalVariables) chunk += definition + "\n";
    Text answer = "";
    for (const Boxed& value : Env().Run(chunk + line))
        answer += (value.IsNone() ? "" : Extensions::ToStringExt(value)) + "\n";
    if (CacheLocalVariable) Remember(line);
    return answer;
}

/// Remembers the definitions in a line. Statements end at ";" and line feeds, except inside a text or a
/// block.
void CLILuaDebug::Remember(std::string_view line) {
    size_t begin = 0;
    for (size_t end = 0; end <= line.size(); ++end) {
        if (end < line.size() && line[end] != ';' && line[end] != '\n') continue;
        const std::string_view statement = Trim(line.substr(begin, end - begin));
        if (!IsStatement(statement)) continue;
        const size_t equals = statement.find('=');
        if (statement.starts_with("local ") && equals != statement.npos)
            _cachedLocalVariables[Trim(statement.substr(6, equals - 6))] = statement;
        begin = end + 1;
    }
}

/// Whether the text is a complete statement, after which others can follow.
bool CLILuaDebug::IsStatement(std::string_view text) {
    return !Env().Global<Boxed(Text)>("load")(Text(text) + "\nreturn").IsNone();
}

LuaEnvironment& CLILuaDebug::Env() {
    if (!_env) {
        _env = Make<LuaEnvironment>();
        _env->Expose([](const ClassInfo&) { return true; }, true);
        _env->SetLoader(LuaEnvManager::CustomLuaLoader);
        CallLater({_env.Get(), &LuaEnvironment::Tick}, 1, 1);
    }
    return *_env;
}
