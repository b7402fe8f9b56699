#pragma once

#include "engine/core/Callable.h"

namespace engine {

class Component;

/// The delayed and repeating calls of all components, in game time.
class DelayedCalls {
public:
    static void Add(Component& owner, Callable<void()> call, float seconds, float period);
    static void Cancel(const Component& owner, const Callable<void()>& call);
    static void CancelAll(const Component& owner);
    static void Run();
    static void Reset();
};

}  // namespace engine
