#include "engine/reflect/PatchSlot.h"

#include <deque>

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"
#include "engine/scene/Time.h"
#include "engine/threads/MainThread.h"

constinit thread_local engine::PatchSlot* currentPatchSlot = nullptr;

namespace engine {
namespace {

const PatchSlot& CurrentSlot() {
    if (!MainThread::IsCurrent())
        throw Error("a method that a script replaced was called outside of the main thread");
    return *currentPatchSlot;
}

std::vector<Boxed> BoxAll(const ArgumentAccess* const* accesses, void* const* arguments) {
    std::vector<Boxed> boxes;
    for (; *accesses; ++accesses, ++arguments) boxes.push_back((*accesses)->box(*arguments));
    return boxes;
}

struct Results {
    std::deque<Boxed> all;
    int frame = 0;
};

Boxed& KeepForFrame(Boxed result) {
    static PerRun<Results> results;
    std::deque<Boxed> old;  // what goes may call replaced methods itself
    if (std::exchange(results->frame, Time::Frame()) != Time::Frame()) old.swap(results->all);
    return results->all.emplace_back(std::move(result));
}

}  // namespace

PatchRunner* PatchRunner::Active = nullptr;

void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result) {
    const PatchSlot& slot = CurrentSlot();
    std::vector<Boxed> boxes = BoxAll(accesses, arguments);
    Boxed answer = PatchRunner::Active->Run(slot, object, accesses, boxes);
    for (size_t i = 0; i < boxes.size(); ++i)
        if (accesses[i]->write) accesses[i]->write(arguments[i], boxes[i]);
    if (result.kind == TypeKind::Void) return nullptr;
    void* place = KeepForFrame(std::move(answer)).Fit(result);
    if (!place) throw Error("a replaced method must return " + TypeName(result));
    return place;
}

Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments) {
    const PatchSlot& slot = CurrentSlot();
    return PatchRunner::Active->RunRoutine(slot, object, BoxAll(accesses, arguments));
}

}  // namespace engine
