#include "engine/core/Shared.h"

#include "engine/core/Error.h"

namespace engine {

void ThrowNone() { throw Error("a reference to none was used"); }

}  // namespace engine
