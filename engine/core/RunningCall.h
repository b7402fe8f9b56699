#pragma once

#include <string>

#include "engine/core/Shared.h"

namespace engine {

/// Keeps the name of the running callback while this object exists, so that a crash can be reported with it.
/// When a callback calls another one, the outer name comes back after that.
class RunningCall {
public:
    RunningCall(const Shared* owner, const char* callback) : _outer(_current) {
        _current = {owner, callback};
    }
    ~RunningCall() { _current = _outer; }
    RunningCall(const RunningCall&) = delete;

    /// Changes the object, for a row of objects with the same callback.
    static void SetOwner(const Shared* owner) { _current.owner = owner; }
    /// The callback with its object, such as "Update (Plane/Engine, JetEngine)"; empty when the engine itself
    /// runs.
    static std::string Name();

private:
    struct Call {
        const Shared* owner;
        const char* callback;
    };

    inline static constinit thread_local Call _current{};
    const Call _outer;
};

}  // namespace engine
