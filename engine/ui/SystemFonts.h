#pragma once

#include "engine/ui/FontFace.h"

namespace engine {

/// Finds the fonts that are installed on the device.
class SystemFonts {
public:
    /// The first face that has the character; none when no font has it.
    static const FontFace* Find(char32_t character, bool isBold);
    /// The face for Latin, Greek and Cyrillic. It is an error when it is not installed.
    static const FontFace& Main();
};

}  // namespace engine
