#pragma once

#include <forward_list>
#include <functional>

#include "engine/core/Log.h"

namespace engine {

/// What somebody listens to for the same time.
class Listening {
public:
    /// Listens until End. The event must exist until then.
    template <class AnyEvent, class Target, class Method>
    void Begin(AnyEvent& event, Target* target, Method method) {
        event.Add({target, method});
        _ends.push_front([&event, target, method] { event.Remove({target, method}); });
    }

    void End() {
        for (const auto& end : std::exchange(_ends, {})) Contain(end);
    }

private:
    std::forward_list<std::function<void()>> _ends;  // the smallest list, as every component has two
};

}  // namespace engine
