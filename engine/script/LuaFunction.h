#pragma once

#include "engine/reflect/AnyFunction.h"
#include "engine/script/LuaEnvironment.h"

namespace engine {

/// A function of a script as a value for C++. It keeps its environment alive.
class LuaFunction : public AnyFunction {
public:
    /// Takes the function from the top of the stack.
    explicit LuaFunction(LuaEnvironment& environment);
    ~LuaFunction() override;

    Boxed Call(std::vector<Boxed> arguments) override;
    Boxed Call(std::vector<Boxed> arguments, const TypeInfo& result) override;
    /// Calls the function as one that may wait: it yields the things to wait for. When it takes too much time
    /// or memory, the other routine follows, if there is one.
    Routine Run(std::vector<Boxed> arguments, std::function<Routine()> otherwise = {});

    LuaEnvironment& Environment() const { return *_environment; }
    /// Whether the function belongs to scripts that were unloaded. It can still be called.
    bool IsUnloaded() const { return !_environment; }
    /// Each time that a script hands over the same function, it comes as another object.
    bool IsSameAs(const LuaFunction& other) const;
    lua_State* State() const;
    /// Pushes the function onto the stack. False when the state belongs to another environment.
    bool Push(lua_State* state) const;
    /// Reads a result of the function as this type. An error contains the function's place.
    Boxed ReadResult(int index, const TypeInfo& type) const;

private:
    Ref<LuaEnvironment> _environment;
    int _reference;
};

}  // namespace engine
