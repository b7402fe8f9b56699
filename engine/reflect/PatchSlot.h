#pragma once

#include <vector>

#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Routine.h"

namespace engine {

/// A flag that each replaceable method reads at its beginning. The compiler puts it beside the method, and
/// names it after that.
struct PatchSlot {
    void* replacement;
    const void* patch;  // for whoever has set the replacement
};

/// How an argument of a replaced method is passed to the script and back.
struct ArgumentAccess {
    Boxed (*box)(void* argument);
    void (*write)(void* argument, Boxed& box);  // none unless the method itself can write into the argument
};

/// Runs the replacements of methods; the script host is one. Static methods have no object.
class PatchRunner {
public:
    virtual ~PatchRunner() = default;
    /// Runs the replacement. Afterwards arguments that can be written have the values that it has set.
    virtual Boxed Run(const PatchSlot& slot, void* object, const ArgumentAccess* const* accesses,
                      std::vector<Boxed>& arguments) = 0;
    virtual Routine RunRoutine(const PatchSlot& slot, void* object, std::vector<Boxed> arguments) = 0;

    static PatchRunner* Active;
};

/// Runs the replacement of the method that set the current slot. Both lists end with none. Returns a pointer
/// to the result, as exactly this type. It is valid until the frame ends, for methods that return a
/// reference. With `isKept` it stays valid, for methods whose callers may keep the returned pointer, until
/// the next call with the same arguments changes it.
void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result, bool isKept = false);
Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments);

}  // namespace engine

/// The slot of the method that calls its replacement, which sets it just before.
extern "C" constinit thread_local engine::PatchSlot* currentPatchSlot;
