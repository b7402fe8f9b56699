/*
 * Passes each result on once, and chains requests so that one result stands for the whole chain.
 */
#include "game/battle/net/RoomResult.h"

using namespace engine;

namespace Photon {

Ref<RoomResult> RoomResult::Of(bool succeeded) {
    const auto result = Make<RoomResult>();
    result->Complete(succeeded);
    return result;
}

void RoomResult::Complete(bool succeeded) {
    if (_isDone) return;
    _isDone = true;
    _succeeded = succeeded;
    std::exchange(_done, {}).InvokeContained(succeeded);
}

void RoomResult::WhenDone(Callable<void(bool)> call) {
    _isDone ? call(_succeeded) : _done.Add(std::move(call));
}

Ref<RoomResult> RoomResult::Continue(bool after, Next next) {
    const auto whole = Make<RoomResult>();
    WhenDone([=](bool succeeded) {
        // Without a second request the first result counts for both: false for AndThen, true for
        // OrElse.
        if (succeeded != after) return whole->Complete(succeeded);
        const bool isMade =
            Contain([&] { next()->WhenDone([=](bool isThere) { whole->Complete(isThere); }); });
        // If making the second request throws, `whole` still has to end, or its callers would wait
        // forever.
        if (!isMade) whole->Complete(false);
    });
    return whole;
}

}  // namespace Photon
