#pragma once

#include "game/common/RequestWrapper.h"

/// Sends requests to servers whose every valid answer has the status 200.
class WebRequestWrapper : public RequestWrapper {
public:
    static constexpr int SuccessResponseCode = 200;

    int Timeout = 60;  // in seconds

    // These send a POST when there is data, otherwise a GET. False when a request is running already.
    bool Communicate(const engine::Text& url, const engine::HttpRequest::Fields& formFields,
                     Callback callback);
    bool Communicate(const engine::Text& url, const engine::Text& json, Callback callback);

protected:
    engine::Text ErrorOf(const engine::HttpRequest& request) const override;
};
