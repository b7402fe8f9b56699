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

/// How an argument of a replaced method reaches the script and comes back.
struct ArgumentAccess {
    Boxed (*box)(void* argument);
    void (*write)(void* argument, Boxed& box);  // only where the method could write too
};

/// Runs the replacement of the method that set the current slot. Both lists end with none. Answers where the
/// result is, as exactly this type: it stays there for a while, as what a reference refers to must.
void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result);
Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments);

}  // namespace engine

/// The slot of the method that is calling its replacement, set just before.
extern "C" engine::PatchSlot* currentPatchSlot;
