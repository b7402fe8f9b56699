#pragma once

#include "engine/core/Error.h"
#include "engine/reflect/AnyFunction.h"
#include "engine/scene/Routine.h"
#include "engine/script/LuaClasses.h"

struct lua_Debug;
struct lua_State;

namespace engine {

/// An error of a script or in its use, with the chunk's name and line.
class LuaException : public Error {
public:
    explicit LuaException(const std::string& text) : Error(Prefix + text) {}
    const char* Bare() const { return what() + std::char_traits<char>::length(Prefix); }

private:
    static constexpr const char* Prefix = "LuaException: ";
};

/// A world of Lua scripts of its own.
///
/// Scripts reach the exposed classes by name: `Vector3(1, 2, 3)`, `Battle.Turret.Price(3)`, `Medal.Gold`, and
/// the members of objects: `plane.speed = 3`, `plane.Enabled = false` for a pair of accessors,
/// `plane:Fire(2)`, `button.Clicked:Add(function() … end)`. Lists and maps are tables of their own: change
/// them and assign them again. `alive(plane)` tells whether it was destroyed.
///
/// They replace methods with `hotfix(HudPage, "OnTap", function(self) … end)`, and nil brings the method
/// back. Where a method writes into its arguments, the function returns those values after its result. In a
/// replaced routine it waits with `coroutine.yield(Seconds(2))`, also for `RealSeconds(2)`, `EndOfFrame()`, a
/// routine or an operation; a yield without a value is one frame.
class LuaEnvironment : public Shared {
public:
    LuaEnvironment();
    ~LuaEnvironment() override;

    /// Gives the text of a module that a script requires, or none. Each module runs once.
    using Loader = std::function<Text(std::string_view module)>;
    void SetLoader(Loader loader) { _loader = std::move(loader); }
    /// Which classes scripts see; none unless set. Private members are for developers' consoles; others open
    /// those of single classes with `reveal(HudPage)`.
    void Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers = false);
    /// Which classes scripts may patch; all unless set.
    void SetPatchable(std::function<bool(const ClassInfo&)> classes) { _patchable = std::move(classes); }
    bool MayPatch(const ClassInfo& type) const { return !_patchable || _patchable(type); }

    /// Runs a text and answers what it returns. An error in it is thrown as LuaException.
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

    /// Waits for what a script names: a wait, a routine, an operation, a function that may wait itself. One
    /// frame for anything else.
    static Routine WaitFor(Boxed what);

    /// Frees some of what scripts no longer use; call it now and then.
    void Tick();
    /// Takes back the replacements. Callables that are still held go on working.
    void Unload();

    LuaClasses& Classes() { return _classes; }

    /// Stands around each call of a script, so that it ends within seconds: the steps of all scripts
    /// that one call from C++ leads to are counted together, and too many are an error that no script
    /// can catch for good.
    class Turn {
    public:
        explicit Turn(lua_State* state);
        Turn(const Turn&) = delete;
        ~Turn();

        bool TookTooLong() const { return _environment._stepsLeft <= 0; }

    private:
        LuaEnvironment& _environment;
    };

private:
    friend class LuaFunction;

    void OpenLibraries();
    static int LoadModule(lua_State* state);
    static void Load(lua_State* state, std::string_view text, const std::string& name);
    static void CountSteps(lua_State* state, lua_Debug*);

    lua_State* _state;
    int _turns = 0;  // how many calls run inside each other
    int64_t _stepsLeft = 0;
    Loader _loader;
    std::function<bool(const ClassInfo&)> _patchable;
    LuaClasses _classes;
};

}  // namespace engine
