#pragma once

#include "engine/tween/Tween.h"

namespace engine {

/// Knows all tweens that have not ended.
class Tweens {
public:
    static void Step();
    /// Sets the start values of tweens that were created after the step, so that nothing is drawn at its old
    /// place for a frame.
    static void ShowNew();

    /// These concern all tweens of an owner. Tweens of a component also belong to its object.
    static void Pause(const Shared* owner);
    static void Kill(const Shared* owner, bool complete = false);
    /// Restarts all tweens with this id.
    static void Restart(std::string_view id);
    /// Ends all tweens, also those that are kept and are not playing.
    static void KillAll();

private:
    friend class Tween;
    friend class Sequence;

    static void Add(Tween& tween);
    static void Remove(Tween& tween);
};

}  // namespace engine
