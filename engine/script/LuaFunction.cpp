/*
 * Keeps a Lua function for C++ as a reference in Lua's registry and calls it in two ways. Call
 * runs it to its end on the main state and reads one result. Run starts it on a Lua thread of its
 * own and turns each yield into a wait of the surrounding routine, until the function returns or
 * fails. Both hold the environment meanwhile.
 */
#include "engine/script/LuaFunction.h"

#include "engine/core/Log.h"
#include "engine/script/LuaValues.h"

namespace engine {

LuaFunction::LuaFunction(LuaEnvironment& environment)
    : _environment(&environment), _reference(luaL_ref(State(), LUA_REGISTRYINDEX)) {}

LuaFunction::~LuaFunction() { luaL_unref(State(), LUA_REGISTRYINDEX, _reference); }

lua_State* LuaFunction::State() const { return _environment->_state; }

bool LuaFunction::Push(lua_State* state) const {
    // A reference is a number in one registry. In another environment the same number would stand
    // for some other value.
    if (&LuaValues::EnvironmentOf(state) != _environment.Last()) return false;
    return lua_rawgeti(state, LUA_REGISTRYINDEX, _reference), true;
}

bool LuaFunction::IsSameAs(const LuaFunction& other) const {
    const LuaStack stack(State());
    return Push(State()) && other.Push(State()) && lua_rawequal(State(), -1, -2);
}

Boxed LuaFunction::Call(std::vector<Boxed> arguments) { return Call(std::move(arguments), TypeOf<Boxed>()); }

Boxed LuaFunction::Call(std::vector<Boxed> arguments, const TypeInfo& result) {
    // The script may drop the last reference to this function, so this copy holds the state until
    // the stack is restored.
    const Ref<LuaEnvironment> environment = _environment;
    lua_State* state = State();
    const LuaStack stack(state);
    Push(state);
    for (const Boxed& argument : arguments) LuaValues::Push(state, argument);
    LuaValues::Call(state, static_cast<int>(arguments.size()), 1);
    return ReadResult(-1, result);
}

Boxed LuaFunction::ReadResult(int index, const TypeInfo& type) const {
    try {
        return LuaValues::Read(State(), index, type);
    } catch (const Error& error) {
        // Lua takes the function off the stack again, because of the ">" in the next call.
        Push(State());
        lua_Debug place;
        lua_getinfo(State(), ">S", &place);
        throw LuaException(std::string(place.short_src) + ":" + std::to_string(place.linedefined) +
                           ": its result: " + error.what());
    }
}

Routine LuaFunction::Run(std::vector<Boxed> arguments, std::function<Routine()> otherwise) {
    const Ref<LuaEnvironment> environment = _environment;
    lua_State* thread = lua_newthread(environment->_state);
    // Without an entry in the registry the collector could free the thread while it waits.
    const int kept = luaL_ref(environment->_state, LUA_REGISTRYINDEX);
    struct Release {
        lua_State* state;
        int reference;
        ~Release() { luaL_unref(state, LUA_REGISTRYINDEX, reference); }
    } const release{environment->_state, kept};

    Push(thread);
    for (const Boxed& argument : arguments) LuaValues::Push(thread, argument);
    int given = static_cast<int>(arguments.size());
    for (;;) {
        int results = 0;
        bool tookTooMuch = false;
        const auto resume = [&] {
            const LuaEnvironment::Turn turn(thread);
            // The arguments go in with the first resume. Later ones pass 0 values, so a yield
            // returns nothing to the script.
            const int status = lua_resume(thread, environment->_state, std::exchange(given, 0), &results);
            tookTooMuch = turn.TookTooMuch();
            return status;
        };
        const int status = resume();
        if (status == LUA_OK) co_return;
        if (status != LUA_YIELD) {
            const LuaException error(std::string(LuaValues::TextAt(thread, -1)));
            // The other routine replaces a function that took too much. Ordinary errors go to the
            // caller.
            if (!tookTooMuch || !otherwise) throw error;
            Log::Exception(error);
            lua_resetthread(thread);  // lets go of what the function held
            co_await otherwise();
            co_return;
        }
        // With 3 yielded values the first is at -3. It is the one waited for, and the others are
        // dropped.
        const Boxed wait = results > 0 ? LuaValues::Read(thread, -results) : Boxed();
        lua_pop(thread, results);
        co_await LuaEnvironment::WaitFor(wait);
    }
}

}  // namespace engine
