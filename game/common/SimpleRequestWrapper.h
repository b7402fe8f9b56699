#pragma once

#include "game/common/RequestWrapper.h"

/// Waits for the answer however long it takes.
class SimpleRequestWrapper : public RequestWrapper {
public:
    /// Sends a POST when there is something to send, else a GET. False when a request runs already.
    bool Communicate(const engine::Text& url, const engine::Text& postData, Callback callback);
};
