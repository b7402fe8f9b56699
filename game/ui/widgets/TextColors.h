#pragma once

#include "engine/maths/Color.h"

/// The colours of texts that tell the player something bad or good, or that something costs nothing.
class TextColors {
public:
    static constexpr engine::Color Bad{engine::Color32{250, 90, 50}};
    static constexpr engine::Color Good{engine::Color32{128, 255, 0}};
    static constexpr engine::Color Gift{engine::Color32{255, 212, 94}};
};
