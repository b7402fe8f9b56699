#pragma once

namespace engine {

/// A program that crashes says in the log which functions ran, and which callback of which component.
class CrashReport {
public:
    static void Enable();
};

}  // namespace engine
