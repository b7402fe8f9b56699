#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Routine.h"

namespace Photon {

/// Tells whether a request to the room has succeeded, as soon as that is known:
///
///     const auto joined = PhotonClient::JoinRoomAsync(name, false);
///     co_await joined;
///     if (joined->Succeeded()) …
class RoomResult : public engine::Operation {
public:
    using Next = std::function<engine::Ref<RoomResult>()>;

    static engine::Ref<RoomResult> Of(bool succeeded);

    bool IsDone() const override { return _isDone; }
    bool Succeeded() const { return _succeeded; }
    /// Sets the result. Only the first call counts.
    void Complete(bool succeeded);
    /// Calls back when the result is known, or immediately when it is already.
    void WhenDone(engine::Callable<void(bool)> call);

    /// Makes a second request when this one has succeeded. The answer is the result of both.
    engine::Ref<RoomResult> AndThen(Next next) { return Continue(true, std::move(next)); }
    /// Makes a second request when this one has failed. The answer is the result of both.
    engine::Ref<RoomResult> OrElse(Next next) { return Continue(false, std::move(next)); }

private:
    engine::Ref<RoomResult> Continue(bool after, Next next);

    bool _isDone = false;
    bool _succeeded = false;
    engine::Event<bool> _done;
};

}  // namespace Photon
