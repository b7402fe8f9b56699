#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/script/LuaEnvironment.h"
#include "game/boot/console/CLIDebug.h"

/// The debug console with Lua: what is no command runs as a script, in an environment of the console's own
/// that shows the private members of all classes too.
///
/// A line does not know the locals of the one before it. Their definitions are remembered, and run again
/// before each line; "CC" forgets them, "PC" writes them to the log.
class CLILuaDebug : public CLI::CLIDebug {
public:
    bool CacheLocalVariable = true;

    void OnEnabled() override;
    void OnDisabled() override;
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
    engine::OrderedMap<engine::Text, engine::Text> _cachedLocalVariables;  // definitions by name
};
