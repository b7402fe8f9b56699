#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

namespace engine {

/// Something loaded by name. The same asset is the same object every time, and may be changed in place.
class Asset : public Shared {
public:
    Text name;
};

}  // namespace engine
