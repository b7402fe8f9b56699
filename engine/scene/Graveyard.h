#pragma once

#include "engine/core/Shared.h"

namespace engine {

class SceneObject;

/// Destroyed objects that are still referred to. Most are freed as soon as nobody refers to them. Those that
/// only refer to each other are freed with the next change of scenes.
class Graveyard {
public:
    static void Add(Shared& destroyed);
    /// Frees the objects that nobody else refers to.
    static void Sweep();
    /// Frees destroyed objects that only refer to each other.
    static void BreakCircles();
    /// How many references there are to the objects of a living tree and to their components.
    static int CountReferences(const SceneObject& root);
};

}  // namespace engine
