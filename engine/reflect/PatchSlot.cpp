#include "engine/reflect/PatchSlot.h"

#include <algorithm>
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

/// What a replaced method answered to these arguments last.
struct KeptResult {
    const PatchSlot* slot;
    const void* object;
    std::vector<Boxed> arguments;
    Boxed result;
};

Boxed& KeepForEver(const KeptResult& answer) {
    static PerRun<std::deque<KeptResult>> results;
    const auto isSame = [&](const KeptResult& each) {
        return each.slot == answer.slot && each.object == answer.object &&
               each.arguments == answer.arguments && each.result.Type() == answer.result.Type();
    };
    const auto known = std::ranges::find_if(*results, isSame);
    if (known == results->end()) return results->emplace_back(answer).result;
    if (const TypeInfo* type = answer.result.Type()) type->assign(known->result.Data(), answer.result.Data());
    return known->result;
}

}  // namespace

PatchRunner* PatchRunner::Active = nullptr;

void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result, bool isKept) {
    const PatchSlot& slot = CurrentSlot();
    std::vector<Boxed> boxes = BoxAll(accesses, arguments);
    const std::vector<Boxed> given = isKept ? boxes : std::vector<Boxed>();
    Boxed answer = PatchRunner::Active->Run(slot, object, accesses, boxes);
    for (size_t i = 0; i < boxes.size(); ++i)
        if (accesses[i]->write) accesses[i]->write(arguments[i], boxes[i]);
    if (result.kind == TypeKind::Void) return nullptr;
    Boxed& kept =
        isKept ? KeepForEver({&slot, object, given, std::move(answer)}) : KeepForFrame(std::move(answer));
    void* place = kept.Fit(result);
    if (!place) throw Error("a replaced method must return " + TypeName(result));
    return place;
}

Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments) {
    const PatchSlot& slot = CurrentSlot();
    return PatchRunner::Active->RunRoutine(slot, object, BoxAll(accesses, arguments));
}

}  // namespace engine
