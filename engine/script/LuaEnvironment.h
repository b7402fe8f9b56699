#pragma once

#include <functional>
#include <unordered_map>

#include "engine/core/Error.h"
#include "engine/reflect/PatchSlot.h"

struct lua_State;

namespace engine {

/// An error of a script or in its use, with the chunk's name and line.
class LuaException : public Error {
public:
    explicit LuaException(const std::string& text) : Error("LuaException: " + text) {}
};

/// A world of Lua scripts of its own.
///
/// Scripts reach the exposed classes by name: `HudPage.Create()`, `plane.speed = 3`, `plane:Fire(2)`,
/// `Medal.Gold`. They replace methods with `hotfix(HudPage, "OnTap", function(self) … end)`; nil brings the
/// method back. Waits for routines are `Seconds(2)`, `RealSeconds(2)`, `NextFrame()` and `EndOfFrame()`.
class LuaEnvironment : public Shared {
public:
    LuaEnvironment();
    ~LuaEnvironment() override;

    /// Gives the text of a module that a script requires, or none. Each module runs once.
    using Loader = std::function<Text(std::string_view module)>;
    void SetLoader(Loader loader) { _loader = std::move(loader); }
    /// Which classes scripts see; none unless set. Private members are for developers' consoles.
    void Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers = false);
    /// Which classes scripts may patch, in every environment.
    static void SetPatchable(std::function<bool(const ClassInfo&)> classes);

    /// Runs a text and answers what it returns.
    std::vector<Boxed> Run(std::string_view text, std::string_view chunkName = "chunk");
    /// The global function of this name as a typed callable, empty when there is none. It keeps the
    /// environment.
    template <class Signature>
    Callable<Signature> Global(std::string_view name) {
        Callable<Signature> callable;
        if (const Ref<AnyFunction> function = FindFunction(name)) detail::AssignFunction(callable, function);
        return callable;
    }
    Ref<AnyFunction> FindFunction(std::string_view name);

    /// A step of tidying up; call it now and then.
    void Tick();
    /// Takes back the replacements. Callables that are still held go on working.
    void Unload();

private:
    friend class LuaFunction;
    friend class LuaPatches;
    friend class LuaValues;

    lua_State* _state;
    Loader _loader;
    std::function<bool(const ClassInfo&)> _exposes;
    bool _showsPrivate = false;
    std::vector<PatchSlot*> _patched;
};

}  // namespace engine
