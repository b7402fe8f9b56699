/*
 * Picks GET or POST by whether there is data to send, and counts every status but 200 as a
 * failure. Both overloads ask the base class whether a request may start, then hand it the request
 * with the callback.
 */
#include "game/common/WebRequestWrapper.h"

#include "engine/data/Format.h"

using namespace engine;

bool WebRequestWrapper::Communicate(const Text& url, const HttpRequest::Fields& formFields,
                                    Callback callback) {
    // Comes before anything is built, so a refused call makes no request and never runs its
    // callback.
    if (!CanStart()) return false;
    const auto timeout = static_cast<float>(Timeout);
    Run(formFields.empty() ? HttpRequest::Get(url, timeout) : HttpRequest::PostForm(url, formFields, timeout),
        std::move(callback));
    return true;
}

bool WebRequestWrapper::Communicate(const Text& url, const Text& json, Callback callback) {
    if (!CanStart()) return false;
    const auto timeout = static_cast<float>(Timeout);
    Run(json.IsEmpty() ? HttpRequest::Get(url, timeout) : HttpRequest::PostJson(url, json, timeout),
        std::move(callback));
    return true;
}

// An error that the base class finds goes first. Otherwise a 404 becomes the text "404", a line
// break and the body; even a 204 is an error here.
Text WebRequestWrapper::ErrorOf(const HttpRequest& request) const {
    const Text error = RequestWrapper::ErrorOf(request);
    if (!error.IsNone() || request.Status() == SuccessResponseCode) return error;
    return Format("{0}\n{1}", request.Status(), request.Body());
}
