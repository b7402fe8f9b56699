#include "engine/reflect/PatchSlot.h"

engine::PatchSlot* currentPatchSlot = nullptr;

namespace engine {

PatchRunner* PatchRunner::Active = nullptr;

}  // namespace engine
