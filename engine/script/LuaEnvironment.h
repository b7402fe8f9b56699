#pragma once

#include "engine/core/Error.h"
#include "engine/reflect/AnyFunction.h"
#include "engine/scene/Routine.h"
#include "engine/script/LuaClasses.h"

struct lua_Debug;
struct lua_State;

namespace engine {

/// An error in a script or in the way it is used, with the name of the chunk and the line.
class LuaException : public Error {
public:
    explicit LuaException(const std::string& text) : Error(Prefix + text) {}
    const char* Bare() const { return what() + std::char_traits<char>::length(Prefix); }

private:
    static constexpr const char* Prefix = "LuaException: ";
};

/// Runs Lua scripts, separately from those of other environments.
///
/// Scripts reach the exposed classes by name: `Vector3(1, 2, 3)`, `Battle.Turret.Price(3)`, `Medal.Gold`, and
/// the members of objects: `plane.speed = 3`, `plane.Enabled = false` for a pair of accessors,
/// `plane:Fire(2)`, `button.Clicked:Add(function() … end)`. Lists and maps are tables of their own: change
/// them and assign them again. `alive(plane)` tells whether it was destroyed.
///
/// They replace methods with `hotfix(HUDPage, "OnTap", function(self) … end)`, and nil brings the method
/// back. Where a method writes into its arguments, the function returns those values after its result. In a
/// replaced routine it waits with `coroutine.yield(Seconds(2))`, also for `RealSeconds(2)`, `EndOfFrame()`, a
/// routine or an operation; a yield without a value is one frame.
class LuaEnvironment : public Shared {
public:
    LuaEnvironment();
    ~LuaEnvironment() override;

    /// Returns the text of a module that a script requires, or none. Each module runs once.
    using Loader = std::function<Text(std::string_view module)>;
    void SetLoader(Loader loader) { _loader = std::move(loader); }
    /// Sets which classes scripts can use; by default none. Private members are for the consoles of
    /// developers. Other scripts can open those of single classes with `reveal(HUDPage)`.
    void Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers = false);
    /// Sets of which classes scripts can replace methods; by default all.
    void SetPatchable(std::function<bool(const ClassInfo&)> classes) { _patchable = std::move(classes); }
    bool MayPatch(const ClassInfo& type) const { return !_patchable || _patchable(type); }

    /// Runs a script and returns its results. Its errors are thrown as LuaException.
    std::vector<Boxed> Run(std::string_view text, std::string_view chunkName = "chunk");
    /// The global function of this name as a typed callable, empty when there is none. The callable keeps the
    /// environment alive.
    template <class Signature>
    Callable<Signature> Global(std::string_view name) {
        Callable<Signature> callable;
        if (const Ref<AnyFunction> function = FindFunction(name)) detail::AssignFunction(callable, function);
        return callable;
    }
    Ref<AnyFunction> FindFunction(std::string_view name);

    /// Waits for a value of a script: a wait, a routine, an operation, or a function that may wait itself.
    /// Anything else means one frame.
    static Routine WaitFor(Boxed what);

    /// Frees some memory that scripts no longer use. It has to be called now and then.
    void Tick();
    /// Ends the replacements of methods, and what listens to the game's events. Callables that somebody still
    /// has can still be called, but a Ref to the environment reads as none.
    void Unload();

    LuaClasses& Classes() { return _classes; }

    /// Exists during each call of a script, and makes it end within seconds and before it fills the memory:
    /// the steps of all scripts that run in one call from C++ are counted together. Too many steps, or too
    /// much that scripts hold, are an error that they can't suppress.
    class Turn {
    public:
        explicit Turn(lua_State* state);
        Turn(const Turn&) = delete;
        ~Turn();

        bool TookTooMuch() const { return _environment._excess; }

    private:
        LuaEnvironment& _environment;
    };

private:
    friend class LuaFunction;

    void OpenLibraries();
    static int LoadModule(lua_State* state);
    static void Load(lua_State* state, std::string_view text, const std::string& name);
    static void CountSteps(lua_State* state, lua_Debug*);
    const char* FindExcess(lua_State* state);

    lua_State* _state;
    int _turns = 0;  // how many calls are running inside each other
    int64_t _stepsLeft = 0;
    const char* _excess = nullptr;  // why all running scripts have to end; none while they may go on
    Loader _loader;
    std::function<bool(const ClassInfo&)> _patchable;
    LuaClasses _classes;
};

}  // namespace engine
