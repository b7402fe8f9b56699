#pragma once

#include "game/common/RequestWrapper.h"

/// A request without a time limit.
class SimpleRequestWrapper : public RequestWrapper {
public:
    /// Sends a POST when there is data, otherwise a GET. False when a request is running already.
    bool Communicate(const engine::Text& url, const engine::Text& postData, Callback callback);
};
