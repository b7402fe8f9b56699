#include "engine/script/LuaEnvironment.h"

#include <cstdlib>

#include "engine/core/Log.h"
#include "engine/reflect/HeldRoutine.h"
#include "engine/script/LuaFunction.h"
#include "engine/script/LuaObjects.h"
#include "engine/script/LuaPatches.h"
#include "engine/script/LuaValues.h"

namespace engine {
namespace {

/// Removes functions that are dangerous, since scripts also come over the network: none may start programs,
/// use files, load machine code or change the locale. The texts that they print go to the log.
constexpr const char* Restrictions = R"(
    io, dofile, loadfile = nil
    os = {clock = os.clock, date = os.date, difftime = os.difftime, time = os.time}
    debug = {traceback = debug.traceback}
    package.loaded.io, package.loaded.os, package.loaded.debug = nil, os, debug
    package.loadlib, package.searchers[3], package.searchers[4] = nil
    local load_any = load
    function load(chunk, name, mode, ...) return load_any(chunk, name, "t", ...) end

    local write = ...
    function print(...)
        local words = table.pack(...)
        for i = 1, words.n do words[i] = tostring(words[i]) end
        write(table.concat(words, "\t"))
    end
)";

int WriteLog(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        Log::Info(LuaValues::TextAt(state, 1));
        return 0;
    });
}

constexpr int64_t MostSteps = 100'000'000;
constexpr int StepsPerCount = 1000;
constexpr int StepsPerCollection = 1'000'000;  // collecting a full memory takes about as long
constexpr size_t MostMemory = 64 << 20;

/// Refuses only single blocks that are larger than the whole memory of scripts. Where Lua gets no memory, it
/// jumps out of C++ code without calling destructors, so CountSteps limits the rest.
void* Allocate(void*, void* block, size_t, size_t size) {
    if (size > 0) return size > MostMemory ? nullptr : std::realloc(block, size);
    std::free(block);
    return nullptr;
}

template <Wait (*Create)(float)>
int PushWait(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        LuaValues::Push(state, Create(static_cast<float>(lua_tonumber(state, 1))));
        return 1;
    });
}

}  // namespace

LuaEnvironment::LuaEnvironment() : _state(luaL_newstate()) {
    *static_cast<LuaEnvironment**>(lua_getextraspace(_state)) = this;
    lua_setallocf(_state, Allocate, nullptr);
    lua_sethook(_state, CountSteps, LUA_MASKCOUNT, StepsPerCount);  // coroutines inherit it
    OpenLibraries();
    LuaObjects::Register(_state);
    LuaPatches::Register(_state);
    lua_register(_state, "Seconds", PushWait<Seconds>);
    lua_register(_state, "RealSeconds", PushWait<RealSeconds>);
    lua_register(_state, "NextFrame", PushWait<[](float) { return NextFrame(); }>);
    lua_register(_state, "EndOfFrame", PushWait<[](float) { return EndOfFrame(); }>);
}

LuaEnvironment::~LuaEnvironment() { lua_close(_state); }

void LuaEnvironment::OpenLibraries() {
    const LuaStack stack(_state);
    luaL_openlibs(_state);
    Load(_state, Restrictions, "=restrictions");
    lua_pushcfunction(_state, WriteLog);
    LuaValues::Call(_state, 1, 0);
    lua_getglobal(_state, "package");
    lua_getfield(_state, -1, "searchers");
    lua_pushcfunction(_state, LoadModule);
    lua_rawseti(_state, -2, 2);  // replaces the searcher that looks for files
}

void LuaEnvironment::Expose(std::function<bool(const ClassInfo&)> classes, bool withPrivateMembers) {
    _classes.Expose(std::move(classes), withPrivateMembers);
    LuaObjects::ForgetClasses(_state);
}

/// Loads a script. Only texts are allowed, since compiled chunks can break out of the interpreter.
void LuaEnvironment::Load(lua_State* state, std::string_view text, const std::string& name) {
    if (luaL_loadbufferx(state, text.data(), text.size(), name.c_str(), "t") == LUA_OK) return;
    const std::string error(LuaValues::TextAt(state, -1));
    lua_pop(state, 1);
    throw LuaException(error);
}

int LuaEnvironment::LoadModule(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const std::string name(LuaValues::TextAt(state, 1));
        const Loader& loader = LuaValues::EnvironmentOf(state)._loader;
        const Text text = loader ? loader(name) : Text();
        if (text.IsNone())
            lua_pushfstring(state, "no module '%s'", name.c_str());
        else
            Load(state, text, "=" + name);
        return 1;
    });
}

std::vector<Boxed> LuaEnvironment::Run(std::string_view text, std::string_view chunkName) {
    const Ref<LuaEnvironment> keep = this;  // the script may make its owner drop this environment
    const LuaStack stack(_state);
    Load(_state, text, "=" + std::string(chunkName));
    const LuaFunction chunk(*this);
    chunk.Push(_state);
    LuaValues::Call(_state, 0, LUA_MULTRET);
    std::vector<Boxed> results;
    for (int i = stack.Top() + 1, last = lua_gettop(_state); i <= last; ++i)
        results.push_back(chunk.ReadResult(i, TypeOf<Boxed>()));
    return results;
}

LuaEnvironment::Turn::Turn(lua_State* state) : _environment(LuaValues::EnvironmentOf(state)) {
    if (_environment._turns++ > 0) return;
    _environment._stepsLeft = MostSteps;
    _environment._excess = nullptr;
}
LuaEnvironment::Turn::~Turn() {
    if (--_environment._turns == 0 && TookTooMuch())
        lua_sethook(_environment._state, CountSteps, LUA_MASKCOUNT, StepsPerCount);
}

/// Counts the steps of scripts, and looks after their memory. After an excess each further step is an error,
/// so that a script can't go on by catching one.
void LuaEnvironment::CountSteps(lua_State* state, lua_Debug*) {
    LuaEnvironment& environment = LuaValues::EnvironmentOf(state);
    environment._stepsLeft -= StepsPerCount;
    if (!environment._excess) environment._excess = environment.FindExcess(state);
    if (!environment._excess) return;
    lua_sethook(state, CountSteps, LUA_MASKCOUNT, 1);
    luaL_where(state, 0);
    lua_pushstring(state, environment._excess);
    lua_concat(state, 2);
    lua_error(state);
}

const char* LuaEnvironment::FindExcess(lua_State* state) {
    const auto isFull = [=] { return static_cast<size_t>(lua_gc(state, LUA_GCCOUNT)) * 1024 > MostMemory; };
    if (isFull()) {
        lua_gc(state, LUA_GCCOLLECT);  // what no script uses any more does not count
        _stepsLeft -= StepsPerCollection;
        if (isFull()) return "this needs too much memory";
    }
    return _stepsLeft > 0 ? nullptr : "this takes too long";
}

Ref<AnyFunction> LuaEnvironment::FindFunction(std::string_view name) {
    const LuaStack stack(_state);
    lua_pushglobaltable(_state);
    lua_pushlstring(_state, name.data(), name.size());
    lua_rawget(_state, -2);
    if (!lua_isfunction(_state, -1)) return nullptr;
    lua_pushvalue(_state, -1);
    return Make<LuaFunction>(*this);
}

Routine LuaEnvironment::WaitFor(Boxed what) {
    const Ref<Shared> object = what.Or(Ref<Shared>());
    if (what.Is<Wait>())
        co_await what.As<Wait>();
    else if (what.Is<HeldRoutine>())
        co_await Routine(what.As<HeldRoutine>());
    else if (auto* run = dynamic_cast<RoutineRun*>(object.Get()))
        co_await Ref<RoutineRun>(run);
    else if (auto* operation = dynamic_cast<Operation*>(object.Get()))
        co_await Ref<Operation>(operation);
    else if (auto* function = dynamic_cast<LuaFunction*>(object.Get()))
        co_await function->Run({});
    else
        co_await NextFrame();
}

void LuaEnvironment::Tick() { lua_gc(_state, LUA_GCSTEP, 0); }

void LuaEnvironment::Unload() {
    const Ref<LuaEnvironment> keep = this;
    MarkDestroyed();
    LuaPatches::RemoveOf(*this);
    // Objects that scripts no longer use may refer to functions of this environment.
    lua_gc(_state, LUA_GCCOLLECT);
}

}  // namespace engine
