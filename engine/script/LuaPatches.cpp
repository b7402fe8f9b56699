#include "engine/script/LuaPatches.h"

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/script/LuaFunction.h"
#include "engine/script/LuaObjects.h"
#include "engine/script/LuaValues.h"

namespace engine {
namespace {

/// A replaced method. The method's slot has the replacement as long as this object exists.
class Patch {
public:
    Patch(const ClassInfo& owner, const PatchInfo& method, Ref<LuaFunction> function)
        : owner(owner), method(method), function(std::move(function)) {
        *method.slot = {method.replacement, this};
    }
    Patch(const Patch&) = delete;
    ~Patch() { *method.slot = {}; }

    const ClassInfo& owner;
    const PatchInfo& method;
    const Ref<LuaFunction> function;
};

PerRun<std::vector<std::unique_ptr<Patch>>> installed;

const Patch& PatchIn(const PatchSlot& slot) { return *static_cast<const Patch*>(slot.patch); }

/// The body of a method whose replacement was removed. None when a class that derives from the owner
/// overrides the method: a call by name would reach that one.
const MethodInfo* FindOwnBody(const ClassInfo& owner, const PatchInfo& method, void* object) {
    const bool isShared = object && owner.toShared;
    const ClassInfo* type = isShared ? ClassInfo::Of(*owner.toShared(object)) : &owner;
    for (; type; type = type->Base())
        for (const MethodInfo& own : type->methods)
            if (own.name == std::string_view(method.name) && own.signature == method.signature)
                return type == &owner && own.signature->invoke ? &own : nullptr;
    return nullptr;
}

Boxed RunOwnBody(const ClassInfo& owner, const PatchInfo& method, void* object,
                 std::vector<Boxed>& arguments) {
    if (owner.SimpleName() == method.name) return {};  // replacements of constructors run after them
    const MethodInfo* own = FindOwnBody(owner, method, object);
    if (!own) throw Error("the replacement of " + Text(method.name) + " took too much, and is removed");
    std::vector<void*> places;
    for (size_t i = 0; i < arguments.size(); ++i)
        places.push_back(arguments[i].Fit(*own->signature->parameters[i]));
    return own->signature->invoke(object, *own, places.data());
}

template <class Condition>
void Remove(Condition condition) {
    std::vector<std::unique_ptr<Patch>> removed;  // their destructors may end whole environments
    for (auto& patch : *installed)
        if (condition(*patch)) removed.push_back(std::move(patch));
    std::erase(*installed, nullptr);
}

/// Removes a replacement, so that the method has its own body again.
void TakeBack(const LuaFunction& function) {
    Remove([&](const Patch& patch) { return patch.function == &function; });
}

/// Pushes the object of a replaced method. When it has no count of references, the script can't use it after
/// the call.
class Self {
public:
    Self(lua_State* state, const ClassInfo& type, void* object) : _state(state) {
        if (object && type.toShared) LuaObjects::PushReference(state, type.toShared(object));
        if (!object || type.toShared) return;
        LuaObjects::PushGuest(state, type, object);
        _guest = lua_gettop(state);
    }
    Self(const Self&) = delete;
    ~Self() {
        if (_guest) LuaObjects::EndGuest(_state, _guest);
    }

private:
    lua_State* _state;
    int _guest = 0;
};

}  // namespace

void LuaPatches::Register(lua_State* state) {
    static LuaPatches patches;
    PatchRunner::Active = &patches;
    lua_register(state, "hotfix", Install);
}

void LuaPatches::RemoveOf(const LuaEnvironment& environment) {
    Remove([&](const Patch& patch) { return &patch.function->Environment() == &environment; });
}

/// `hotfix(Class, "Method", function)` or `hotfix(Class, {Method = function, …})`.
int LuaPatches::Install(lua_State* state) {
    return LuaValues::Guard(state, [=] {
        const ClassInfo* type = LuaObjects::ClassAt(state, 1);
        if (!type) throw Error("no field __Hotfix: the first value for hotfix is no class");
        // Replacements can use the same members as the methods.
        LuaValues::EnvironmentOf(state).Classes().Reveal(*type);
        if (!lua_istable(state, 2)) {
            lua_settop(state, 3);
            Install(state, *type, LuaValues::TextAt(state, 2), 3);
            return 0;
        }
        for (lua_pushnil(state); lua_next(state, 2) != 0; lua_pop(state, 1)) {
            if (lua_type(state, -2) != LUA_TSTRING) throw Error("hotfix needs methods by their names");
            Install(state, *type, LuaValues::TextAt(state, -2), lua_gettop(state));
        }
        return 0;
    });
}

/// Replaces all overloads of the name. A static method may also be one of the class's bases, for which it is
/// then replaced, too.
void LuaPatches::Install(lua_State* state, const ClassInfo& type, std::string_view name, int function) {
    if (!lua_isfunction(state, function) && !lua_isnil(state, function))
        throw Error("hotfix needs a function for " + Text(name));
    LuaEnvironment& environment = LuaValues::EnvironmentOf(state);
    const LuaClasses::Member& member = environment.Classes().FindMember(type, name);
    const ClassInfo& owner = member.method && member.IsStatic() ? *member.owner : type;
    bool found = false;
    for (const PatchInfo& method : owner.patches) {
        if (method.name != name || !method.slot || !method.replacement || !environment.MayPatch(type))
            continue;
        found = true;
        Remove([&](const Patch& patch) { return patch.method.slot == method.slot; });
        if (lua_isnil(state, function)) continue;
        lua_pushvalue(state, function);
        installed->push_back(std::make_unique<Patch>(owner, method, Make<LuaFunction>(environment)));
    }
    if (!found) throw Error("no field __Hotfix for " + Text(type.name) + "::" + Text(name));
}

Boxed LuaPatches::Run(const PatchSlot& slot, void* object, const ArgumentAccess* const* accesses,
                      std::vector<Boxed>& arguments) {
    const Ref<LuaFunction> function = PatchIn(slot).function;
    const ClassInfo& owner = PatchIn(slot).owner;
    const PatchInfo& method = PatchIn(slot).method;
    const TypeInfo& result = *method.signature->result;
    lua_State* state = function->State();
    const LuaStack stack(state);
    const Self self(state, owner, object);
    const int first = lua_gettop(state) + 1;
    for (const Boxed& argument : arguments) LuaValues::Push(state, argument);

    const int last = lua_gettop(state);
    function->Push(state);
    for (int i = stack.Top() + 1; i <= last; ++i) lua_pushvalue(state, i);
    if (!CallOrTakeBack(*function, last - stack.Top())) return RunOwnBody(owner, method, object, arguments);
    if (lua_gettop(state) == last) lua_pushnil(state);

    const bool answers = result.kind != TypeKind::Void;
    Boxed answer = answers ? function->ReadResult(last + 1, result) : Boxed();
    ReadWritten(*function, first, last + 1 + answers, accesses, arguments);
    return answer;
}

/// Calls a replacement. When it takes too much time or memory, it is removed, and the answer is false: the
/// method has its own body again.
bool LuaPatches::CallOrTakeBack(const LuaFunction& function, int arguments) {
    const LuaEnvironment::Turn turn(function.State());
    try {
        LuaValues::Call(function.State(), arguments, LUA_MULTRET);
        return true;
    } catch (const LuaException& error) {
        if (!turn.TookTooMuch()) throw;
        Log::Exception(error);
        TakeBack(function);
        return false;
    }
}

/// Reads what the function has returned after its result: new values for the arguments that can be written,
/// in their order. When there are none, arguments keep the changes that were made in them.
void LuaPatches::ReadWritten(const LuaFunction& function, int given, int returned,
                             const ArgumentAccess* const* accesses, std::vector<Boxed>& arguments) {
    for (Boxed& argument : arguments) {
        if ((*accesses++)->write) {
            const TypeInfo& type = argument.IsNone() ? TypeOf<Boxed>() : *argument.Type();
            const bool isReturned = !lua_isnoneornil(function.State(), returned);
            argument = function.ReadResult(isReturned ? returned : given, type);
            ++returned;
        }
        ++given;
    }
}

Routine LuaPatches::RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) {
    const Patch& patch = PatchIn(slot);
    if (object && !patch.owner.toShared)
        throw Error(Text(patch.method.name) + " cannot be replaced: its object may end before it does");
    const auto runOwnBody = [&function = *patch.function, &owner = patch.owner, &method = patch.method,
                             object, arguments]() mutable {
        TakeBack(function);
        return LuaEnvironment::WaitFor(RunOwnBody(owner, method, object, arguments));
    };
    if (object) arguments.insert(arguments.begin(), Boxed(patch.owner.toShared(object)));
    return patch.function->Run(std::move(arguments), runOwnBody);
}

}  // namespace engine
