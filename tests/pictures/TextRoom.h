#pragma once

#include <string>

/// Opens pages in any language, and finds the texts that have no room there.
class TextRoom {
public:
    /// The page speaks this language: "German", or "Longer", which is English with a third more letters, as
    /// most translations have. To be called before the page opens.
    static void Speak(const std::string& name);
    /// Logs the texts in sight that are cut, reach beyond their rectangles, or became too small to be read,
    /// and those that other texts, icons or hint badges lie on.
    static void Check(std::string_view language);
};
