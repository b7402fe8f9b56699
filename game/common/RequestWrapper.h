#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"

/// Does one web request at a time.
class RequestWrapper : public engine::Component {
public:
    /// Told once how a request ended: either why it failed, or what came back.
    using Callback =
        engine::Callable<void(bool success, const engine::Text& error, const engine::Text& data)>;

    /// The wrapper does a single request and then destroys itself.
    bool DestroyAfterDone = false;

    /// Whether no request runs.
    bool IsDown() const { return !_request; }
    bool Available() const { return IsDown() && !_destroyed; }

    void OnDestroyed() override { _request = nullptr; }

protected:
    /// When it can't start, the log says why.
    bool CanStart() const;
    void Run(engine::Ref<engine::HttpRequest> request, Callback callback);
    /// None when all went well.
    virtual engine::Text ErrorOf(const engine::HttpRequest& request) const;

private:
    engine::Routine Finish(Callback callback);

    engine::Ref<engine::HttpRequest> _request;
    bool _destroyed = false;
};
