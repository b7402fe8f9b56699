/*
 * Passes messages to the engine's log, in pieces on Android and whole elsewhere.
 */
#include "game/common/Debugger.h"

#include "engine/data/Utf.h"
#include "engine/system/System.h"

using namespace engine;

void Debugger::Write(LogType type, std::string_view message) {
    for (const std::string_view piece : SplitLongMessage(message)) Log::Write(type, piece);
}

std::vector<std::string_view> Debugger::SplitLongMessage(std::string_view message) {
    constexpr size_t MostUnits = 900;
    if (std::string_view(System::PlatformName) != "Android") return {message};
    std::vector<std::string_view> pieces;
    // The loop runs at least once, so an empty message is still written. The pieces point into the
    // caller's text.
    do {
        pieces.push_back(CutUtf16(message, MostUnits));
        message.remove_prefix(pieces.back().size());
    } while (!message.empty());
    return pieces;
}
