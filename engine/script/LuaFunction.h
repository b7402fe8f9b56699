#pragma once

#include "engine/reflect/AnyFunction.h"
#include "engine/script/LuaEnvironment.h"

namespace engine {

/// A function of a script. It keeps its environment alive.
class LuaFunction : public AnyFunction {
public:
    /// Takes the function from the top of the stack.
    explicit LuaFunction(LuaEnvironment& environment);
    ~LuaFunction() override;

    Boxed Call(std::vector<Boxed> arguments) override;
    Boxed Call(std::vector<Boxed> arguments, const TypeInfo& result) override;
    /// Calls it as one that may wait: each yielded value is a wait.
    Routine Run(std::vector<Boxed> arguments);

private:
    friend class LuaValues;

    Ref<LuaEnvironment> _environment;
    int _reference;
};

}  // namespace engine
