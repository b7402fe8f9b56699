#pragma once

#include "game/common/RequestWrapper.h"

/// For servers that answer with the status 200 or not at all.
class WebRequestWrapper : public RequestWrapper {
public:
    static constexpr int SuccessResponseCode = 200;

    int Timeout = 60;  // seconds

    // They send a POST when there is something to send, else a GET. False when a request runs already.
    bool Communicate(const engine::Text& url, const engine::HttpRequest::Fields& formFields,
                     Callback callback);
    bool Communicate(const engine::Text& url, const engine::Text& json, Callback callback);

protected:
    engine::Text ErrorOf(const engine::HttpRequest& request) const override;
};
