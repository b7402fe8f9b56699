/*
 * Joins this thread's running callback with its owner's log name, without brackets when that name
 * is empty.
 */
#include "engine/core/RunningCall.h"

namespace engine {

std::string RunningCall::Name() {
    if (!_current.callback) return {};
    const std::string owner = _current.owner ? _current.owner->LogName() : "";
    return _current.callback + (owner.empty() ? "" : " (" + owner + ")");
}

}  // namespace engine
