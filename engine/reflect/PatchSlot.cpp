#include "engine/reflect/PatchSlot.h"

#include <array>

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"

engine::PatchSlot* currentPatchSlot = nullptr;

namespace engine {
namespace {

std::vector<Boxed> BoxAll(const ArgumentAccess* const* accesses, void* const* arguments) {
    std::vector<Boxed> boxes;
    for (; *accesses; ++accesses, ++arguments) boxes.push_back((*accesses)->box(*arguments));
    return boxes;
}

Boxed& Keep(Boxed result) {
    static PerRun<std::array<Boxed, 64>> results;
    static size_t next = 0;
    return (*results)[next++ % results->size()] = std::move(result);
}

}  // namespace

PatchRunner* PatchRunner::Active = nullptr;

void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result) {
    const PatchSlot& slot = *currentPatchSlot;
    std::vector<Boxed> boxes = BoxAll(accesses, arguments);
    Boxed& answer = Keep(PatchRunner::Active->Run(slot, object, boxes));
    for (size_t i = 0; i < boxes.size(); ++i)
        if (accesses[i]->write) accesses[i]->write(arguments[i], boxes[i]);
    if (result.kind == TypeKind::Void) return nullptr;
    void* place = answer.Fit(result);
    if (!place) throw Error("a replaced method must return " + TypeName(result));
    return place;
}

Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments) {
    const PatchSlot& slot = *currentPatchSlot;
    return PatchRunner::Active->RunRoutine(slot, object, BoxAll(accesses, arguments));
}

}  // namespace engine
