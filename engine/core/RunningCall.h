#pragma once

#include <string>

#include "engine/core/Shared.h"

namespace engine {

/// Notes whose callback runs while it exists, so that a crash can tell. Inner ones give way to the outer one
/// again.
class RunningCall {
public:
    RunningCall(const Shared* owner, const char* callback) : _outer(_current) {
        _current = {owner, callback};
    }
    ~RunningCall() { _current = _outer; }
    RunningCall(const RunningCall&) = delete;

    /// The same callback of the next one.
    static void SetOwner(const Shared* owner) { _current.owner = owner; }
    /// Such as "Update (Plane/Engine, JetEngine)"; empty when the engine itself runs.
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
