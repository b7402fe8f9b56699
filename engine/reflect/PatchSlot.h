#pragma once

#include <vector>

#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Routine.h"

namespace engine {

/// What each replaceable method asks at its beginning. The compiler puts one beside the method, named after
/// it.
struct PatchSlot {
    void* replacement;
    const void* patch;  // whatever the installer wants to find again
};

/// Runs the replacements: the script host.
class PatchRunner {
public:
    virtual ~PatchRunner() = default;
    /// The object comes first, unless the method is static; what the replacement changed in references is
    /// written back.
    virtual Boxed Run(const PatchSlot& slot, void* object, std::vector<Boxed>& arguments) = 0;
    virtual Routine RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) = 0;

    static PatchRunner* Active;
};

}  // namespace engine

/// The slot of the method that is calling its replacement, set just before.
extern "C" engine::PatchSlot* currentPatchSlot;
