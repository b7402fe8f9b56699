/*
 * Lets scripts put Lua functions in place of reflected methods: Install fills a method's slot, and
 * Run or RunRoutine then carries a call through that slot into Lua and its result back.
 */
#pragma once

#include "engine/reflect/PatchSlot.h"
#include "engine/script/LuaEnvironment.h"

namespace engine {

/// The methods that scripts have replaced. They have their own bodies again when the engine ends.
class LuaPatches : public PatchRunner {
public:
    static void Register(lua_State* state);
    static void RemoveOf(const LuaEnvironment& environment);

    Boxed Run(const PatchSlot& slot, void* object, const ArgumentAccess* const* accesses,
              std::vector<Boxed>& arguments) override;
    Routine RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) override;

private:
    static int Install(lua_State* state);
    static void Install(lua_State* state, const ClassInfo& type, std::string_view method, int function);
    static bool CallOrTakeBack(const class LuaFunction& function, int arguments);
    // Both positions are stack indexes: given starts at the first argument, returned right after
    // the result.
    static void ReadWritten(const LuaFunction& function, int given, int returned,
                            const ArgumentAccess* const* accesses, std::vector<Boxed>& arguments);
};

}  // namespace engine
