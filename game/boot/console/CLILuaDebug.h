#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/script/LuaEnvironment.h"
#include "game/boot/console/CLIDebug.h"

/// The debug console with Lua: lines that are no command run as scripts, in an environment that also shows
/// the private members of all classes.
///
/// A line does not know the locals of the lines before it, so their definitions are remembered and run again
/// before each line. "CC" forgets them, "PC" writes them to the log.
class CLILuaDebug : public CLI::CLIDebug {
public:
    bool CacheLocalVariable = true;

    void OnEnabled() override;
    void OnDestroyed() override;

protected:
    CLI::Result ExecuteJob(const CLI::Job& job) override;

private:
    engine::Text Run(const engine::Text& line);
    void Remember(std::string_view line);
    bool IsStatement(std::string_view text);
    void ClearCache(const engine::Text& unloadedScene = {}) { _cachedLocalVariables.clear(); }

    engine::LuaEnvironment& Env();

    engine::Ref<engine::LuaEnvironment> _env;
    // Keys are the names of the variables.
    engine::OrderedMap<engine::Text, engine::Text> _cachedLocalVariables;
};
