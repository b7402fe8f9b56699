#pragma once

#include "engine/core/Shared.h"

namespace engine {

class SceneObject;

/// Destroyed objects that something still refers to. Most go as soon as nobody does; those that only hold
/// each other go with the next change of scenes.
class Graveyard {
public:
    static void Add(Shared& destroyed);
    /// Lets go of the objects that nobody else refers to.
    static void Sweep();
    /// Breaks the circles of references among the destroyed.
    static void BreakCircles();
    /// How many references there are to the objects of a living tree and to their components.
    static int CountReferences(const SceneObject& root);
};

}  // namespace engine
