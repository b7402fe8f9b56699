#pragma once

#include "engine/maths/Color.h"

/// How the game's data looks.
class UIDataUtils {
public:
    /// Of texts that warn.
    static constexpr engine::Color RED_TXT_COLOR{engine::Color32{250, 90, 50}};
};
