#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

namespace engine {

/// Something loaded by name. The same asset is the same object every time, and may be changed in place.
class Asset : public Shared {
public:
    Text name;

    /// Whether it may be dropped while nobody uses it and be loaded afresh later: not once it was changed.
    virtual bool CanBeReleased() const { return false; }
    /// Takes it away from all who hold it: their references are empty from now on.
    void Drop() { MarkDestroyed(); }
};

}  // namespace engine
