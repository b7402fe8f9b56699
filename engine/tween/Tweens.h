#pragma once

#include "engine/tween/Tween.h"

namespace engine {

/// All tweens that are not over.
class Tweens {
public:
    static void Step();
    /// Shows the start of tweens that were made after the step, so that nothing is seen at its old place for
    /// a frame.
    static void ShowNew();

    /// These act on all tweens of an owner. Those of a component also belong to its object.
    static void Pause(const Shared* owner);
    static void Kill(const Shared* owner, bool complete = false);
    /// Restarts all tweens with this id.
    static void Restart(std::string_view id);
    /// Ends all tweens, also those that are kept and do not play.
    static void KillAll();

private:
    friend class Tween;
    friend class Sequence;

    static void Add(Tween& tween);
    static void Remove(Tween& tween);
};

}  // namespace engine
