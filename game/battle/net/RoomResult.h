#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Routine.h"

namespace Photon {

/// Whether a request to the room has led where it should. It is known once and for all, at once or later:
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
    /// Only the first time counts.
    void Complete(bool succeeded);
    /// Calls when it is known; at once when it is already.
    void WhenDone(engine::Callable<void(bool)> call);

    /// What a second request leads to, made when this one has succeeded.
    engine::Ref<RoomResult> AndThen(Next next) { return Continue(true, std::move(next)); }
    /// The same when it has failed.
    engine::Ref<RoomResult> OrElse(Next next) { return Continue(false, std::move(next)); }

private:
    engine::Ref<RoomResult> Continue(bool after, Next next);

    bool _isDone = false;
    bool _succeeded = false;
    engine::Event<bool> _done;
};

}  // namespace Photon
