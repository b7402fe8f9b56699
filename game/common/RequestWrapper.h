#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"

/// Does one web request at a time.
class RequestWrapper : public engine::Component {
public:
    /// Called once when a request has ended: with the reason of its failure, or with the answer.
    using Callback =
        engine::Callable<void(bool success, const engine::Text& error, const engine::Text& data)>;

    /// Whether the component destroys itself after its first request.
    bool DestroyAfterDone = false;

    /// Whether no request is running.
    bool IsDown() const { return !_request; }
    bool Available() const { return IsDown() && !_destroyed; }

    void OnDestroyed() override { _request = nullptr; }

protected:
    /// Whether a request can start; if not, the log says why.
    bool CanStart() const;
    void Run(engine::Ref<engine::HttpRequest> request, Callback callback);
    /// Why the request has failed; none when it has not.
    virtual engine::Text ErrorOf(const engine::HttpRequest& request) const;

private:
    engine::Routine Finish(Callback callback);

    engine::Ref<engine::HttpRequest> _request;
    bool _destroyed = false;
};
