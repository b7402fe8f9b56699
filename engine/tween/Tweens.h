#pragma once

#include "engine/tween/Tween.h"

namespace engine {

/// All tweens that are not over.
class Tweens {
public:
    static void Step();
    /// Shows the start of those that were begun after the step, so that nothing is seen where it rests.
    static void ShowNew();

    /// Those of an object are also those of its components.
    static void Pause(const Shared* owner);
    static void Kill(const Shared* owner, bool complete = false);
    /// All with this id.
    static void Restart(std::string_view id);
    /// Kept idle ones too.
    static void KillAll();

private:
    friend class Tween;
    friend class Sequence;

    static void Add(Tween& tween);
    static void Remove(Tween& tween);
};

}  // namespace engine
