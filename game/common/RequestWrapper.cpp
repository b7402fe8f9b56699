/*
 * Runs one request in a routine that waits for it, reports to the callback and then frees or
 * removes the component.
 */
#include "game/common/RequestWrapper.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

bool RequestWrapper::CanStart() const {
    if (!Available())
        Log::Error(TypeName(typeid(*this)) + (_destroyed ? " has destroyed" : " is in working"));
    return Available();
}

void RequestWrapper::Run(Ref<HttpRequest> request, Callback callback) {
    _request = std::move(request);
    StartRoutine(Finish(std::move(callback)));
}

Text RequestWrapper::ErrorOf(const HttpRequest& request) const {
    // An answer with such a status is a failure too: 404 gives "HTTP error 404", whatever
    // ErrorText says.
    const bool isRefused = request.Status() >= 400;
    return isRefused ? Format("HTTP error {0}", request.Status()) : request.ErrorText();
}

Routine RequestWrapper::Finish(Callback callback) {
    co_await _request;
    const Text error = ErrorOf(*_request);
    const bool success = error.IsNone();
    if (callback)
        Contain([&] { callback(success, error, success ? Text(_request->Body()) : nullptr); }, this);
    // Cleared only after the callback, so the callback can't start the next request on this
    // component.
    _request = nullptr;
    _destroyed = DestroyAfterDone;
    if (_destroyed) Object()->Remove(this);
}
