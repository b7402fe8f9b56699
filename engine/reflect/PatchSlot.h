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

/// How an argument of a replaced method reaches the script and comes back.
struct ArgumentAccess {
    Boxed (*box)(void* argument);
    void (*write)(void* argument, Boxed& box);  // none unless the method itself could write into it
};

/// Runs the replacements of methods; the script host is one. Static methods have no object.
class PatchRunner {
public:
    virtual ~PatchRunner() = default;
    /// Arguments that can be written hold afterwards what the replacement made of them.
    virtual Boxed Run(const PatchSlot& slot, void* object, const ArgumentAccess* const* accesses,
                      std::vector<Boxed>& arguments) = 0;
    virtual Routine RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) = 0;

    static PatchRunner* Active;
};

/// Runs the replacement of the method that set the current slot. Both lists end with none. Answers where the
/// result is, as exactly this type: it stays there until the frame ends, for methods that return a reference.
/// With `isKept` it stays for ever, for methods whose callers may keep the pointer that they return; the next
/// call with the same arguments changes it.
void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result, bool isKept = false);
Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments);

}  // namespace engine

/// The slot of the method that is calling its replacement, set just before.
extern "C" constinit thread_local engine::PatchSlot* currentPatchSlot;
