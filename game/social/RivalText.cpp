/*
 * Shows a rival's text in the reader's language: for "Rival_Hi" followed by a line "Ann", "Ann"
 * fills {0}.
 */
#include "game/social/RivalText.h"

#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"

using namespace engine;

Text RivalText::Read(const Text& written) {
    if (!written.Str().starts_with("Rival_")) return written;
    const std::vector<Text> lines = Split(written, '\n');
    return LanguageManager::Fill(lines.front(), {lines.begin() + 1, lines.end()});
}
