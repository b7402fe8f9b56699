/*
 * Runs a script's replacement of a method and returns the address of its result. RunReplacement
 * boxes the arguments, calls the active PatchRunner, writes changed arguments back and stores the
 * result where its address lasts, for a frame or longer. A runner must be active by then. The slot
 * is read before anything else, since the script may call other replaced methods, which set it
 * anew.
 */
#include "engine/reflect/PatchSlot.h"

#include <deque>
#include <unordered_map>

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"
#include "engine/scene/Time.h"
#include "engine/threads/MainThread.h"

// One for each thread, so a call on another thread cannot change it between being set and being
// read.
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

// A deque, because adding to its end leaves references to earlier results valid.
struct Results {
    std::deque<Boxed> all;
    int frame = 0;
};

Boxed& KeepForFrame(Boxed result) {
    static PerRun<Results> results;
    std::deque<Boxed> old;  // kept until the end, since the destructors may call replaced methods
    // The first result kept in a new frame clears out the old ones: those of frame 7 live until
    // one is kept in frame 8 or later.
    if (std::exchange(results->frame, Time::Frame()) != Time::Frame()) old.swap(results->all);
    return results->all.emplace_back(std::move(result));
}

/// The last result of a replaced method for these arguments.
struct KeptResult {
    const PatchSlot* slot;
    const void* object;
    std::vector<Boxed> arguments;
    Boxed result;
};

/// A hash of values by which calls usually differ. Other values have no hash and are compared one by one.
size_t HashOf(const Boxed& argument) {
    const TypeInfo* type = argument.Type();
    if (!type) return 0;
    if (type->kind == TypeKind::Text) return TextHash()(argument.As<Text>());
    if (type->kind == TypeKind::Reference)
        return std::hash<const void*>()(type->reference->get(argument.Data()));
    const bool isWhole = type->kind <= TypeKind::Long || type->kind == TypeKind::Enum;
    // Equal values must have equal hashes, so other kinds share 0, which only costs more
    // comparisons.
    return isWhole ? TextHash()(std::string_view(static_cast<const char*>(argument.Data()), type->size)) : 0;
}

size_t HashOf(const KeptResult& answer) {
    size_t hash = std::hash<const void*>()(answer.slot) * 31 + std::hash<const void*>()(answer.object);
    for (const Boxed& argument : answer.arguments) hash = hash * 31 + HashOf(argument);
    return hash;
}

Boxed& KeepForEver(const KeptResult& answer) {
    static PerRun<std::unordered_multimap<size_t, KeptResult>> results;
    const auto isSame = [&](const KeptResult& each) {
        return each.slot == answer.slot && each.object == answer.object &&
               each.arguments == answer.arguments && each.result.Type() == answer.result.Type();
    };
    const size_t hash = HashOf(answer);
    for (auto [known, end] = results->equal_range(hash); known != end; ++known) {
        Boxed& kept = known->second.result;
        if (!isSame(known->second)) continue;
        // Assigns into the kept value instead of replacing the box, so pointers given out earlier
        // stay valid and show the new result.
        if (const TypeInfo* type = kept.Type()) type->assign(kept.Data(), answer.result.Data());
        return kept;
    }
    // The map may rehash as it grows, but its elements keep their addresses.
    return results->emplace(hash, answer)->second.result;
}

}  // namespace

PatchRunner* PatchRunner::Active = nullptr;

void* RunReplacement(void* object, const ArgumentAccess* const* accesses, void* const* arguments,
                     const TypeInfo& result, bool isKept) {
    const PatchSlot& slot = CurrentSlot();
    std::vector<Boxed> boxes = BoxAll(accesses, arguments);
    // Copied before the run, because the script may change the boxes and the result is kept under
    // the arguments as they were passed.
    const std::vector<Boxed> given = isKept ? boxes : std::vector<Boxed>();
    Boxed answer = PatchRunner::Active->Run(slot, object, accesses, boxes);
    for (size_t i = 0; i < boxes.size(); ++i)
        if (accesses[i]->write) accesses[i]->write(arguments[i], boxes[i]);
    if (result.kind == TypeKind::Void) return nullptr;
    Boxed& kept =
        isKept ? KeepForEver({&slot, object, given, std::move(answer)}) : KeepForFrame(std::move(answer));
    // Taken from the kept box, since the pointer must outlive this call.
    void* place = kept.Fit(result);
    if (!place) throw Error("a replaced method must return " + TypeName(result));
    return place;
}

Routine RunReplacedRoutine(void* object, const ArgumentAccess* const* accesses, void* const* arguments) {
    const PatchSlot& slot = CurrentSlot();
    return PatchRunner::Active->RunRoutine(slot, object, BoxAll(accesses, arguments));
}

}  // namespace engine
