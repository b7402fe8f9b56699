#pragma once

#include "engine/ui/FontFace.h"

namespace engine {

/// Whose way of writing Chinese characters is used. The order is that of the faces in the font file.
enum class ChineseForms { Japanese, Korean, Simplified, Traditional };

/// Finds the fonts that are installed on the device.
class SystemFonts {
public:
    /// Many Chinese characters look different in each language that uses them. All texts change at once.
    static void SetForms(ChineseForms forms);
    static ChineseForms Forms();

    /// The first face that has the character; none when no font has it.
    static const FontFace* Find(char32_t character, bool isBold);
    /// The face for Latin, Greek and Cyrillic. It is an error when it is not installed.
    static const FontFace& Main();
};

}  // namespace engine
