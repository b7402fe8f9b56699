#pragma once

namespace engine {

/// Makes a program that crashes log which functions were running, and which callback of which component.
class CrashReport {
public:
    static void Enable();
};

}  // namespace engine
