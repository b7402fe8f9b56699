#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

namespace engine {

/// Something loaded by name. The same asset is the same object every time, and may be changed in place.
class Asset : public Shared {
public:
    Text name;

    /// Whether the asset may be dropped while nobody uses it, to be loaded again later. That is false once it
    /// was changed.
    virtual bool CanBeReleased() const { return false; }
    /// Makes all references to the asset empty.
    void Drop() { MarkDestroyed(); }
};

}  // namespace engine
