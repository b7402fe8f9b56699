/*
 * Throws for empty references and callables, which keeps Error.h out of Shared.h.
 */
#include "engine/core/Shared.h"

#include "engine/core/Error.h"

namespace engine {

void ThrowNone() { throw Error("a reference to no object was used"); }

}  // namespace engine
