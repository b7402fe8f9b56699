/*
 * Turns colour texts into bytes and fills two sets of schemes with them, one for titles and one
 * for messages. The helpers of Parse throw when a text is malformed; ParseColor runs them inside
 * Contain and starts from white. Find goes from the festival's scheme to "Default", and from there
 * to one without colours.
 */
#include "game/operations/FestivalColorSchemeMgr.h"

#include <map>

#include "engine/core/Error.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

/// Bytes are cut and not rounded, so that a half is 127.
uint8_t ByteOf(float channel) { return static_cast<uint8_t>(std::clamp(channel, 0.0f, 1.0f) * 255); }

Color32 FromChannels(const std::array<float, 4>& channels) {
    return {ByteOf(channels[0]), ByteOf(channels[1]), ByteOf(channels[2]), ByteOf(channels[3])};
}

template <class Number>
Number Read(std::string_view text) {
    const auto number = ReadNumber<Number>(text);
    if (!number) throw Error("no number in a colour: " + std::string(text));
    return *number;
}

/// The numbers between the parentheses. Without a fourth one the colour is opaque.
template <class Number>
std::array<Number, 4> NumbersIn(std::string_view text, Number opaque) {
    // The callers have checked the opening parenthesis; the last character is cut off as the
    // closing one. "RGBA32(255,128,0)" leaves "255,128,0".
    const size_t start = text.find('(') + 1;
    const auto parts = Split(text.substr(start, text.size() - start - 1), ',');
    if (parts.size() < 3) throw Error("a colour has three parts");
    return {Read<Number>(parts[0]), Read<Number>(parts[1]), Read<Number>(parts[2]),
            parts.size() == 4 ? Read<Number>(parts[3]) : opaque};
}

uint8_t HexByte(std::string_view digits, size_t place) {
    int value = 0;
    const char* start = digits.data() + place;
    // The length is tested first, so that from_chars doesn't read beyond the digits. It has to
    // stop after exactly two: "FG" ends after one and is refused.
    if (place + 2 > digits.size() || std::from_chars(start, start + 2, value, 16).ptr != start + 2)
        throw Error("no colour in hex digits: " + std::string(digits));
    return static_cast<uint8_t>(value);
}

Color32 Parse(std::string_view text) {
    constexpr std::pair<std::string_view, Color32> names[] = {
        {"black", {0, 0, 0, 255}},      {"blue", {0, 0, 255, 255}},      {"clear", {0, 0, 0, 0}},
        {"cyan", {0, 255, 255, 255}},   {"gray", {127, 127, 127, 255}},  {"green", {0, 255, 0, 255}},
        {"grey", {127, 127, 127, 255}}, {"magenta", {255, 0, 255, 255}}, {"red", {255, 0, 0, 255}},
        {"yellow", {255, 235, 4, 255}},
    };
    if (text.starts_with("RGBA32(")) {
        const auto bytes = NumbersIn<int>(text, 255);
        // Expects 0 to 255, as the cast keeps only the low eight bits.
        const auto byte = [&](size_t i) { return static_cast<uint8_t>(bytes[i]); };
        return {byte(0), byte(1), byte(2), byte(3)};
    }
    // Channels run from 0 to 1 here: "RGBA(1,0.5,0,1)" becomes 255, 127, 0, 255.
    if (text.starts_with("RGBA(")) return FromChannels(NumbersIn<float>(text, 1));
    if (text.starts_with("#")) {
        const std::string_view digits = text.substr(1);
        // "#FF8000" gives 255, 128, 0. Alpha is read only when there are exactly eight digits.
        return {HexByte(digits, 0), HexByte(digits, 2), HexByte(digits, 4),
                digits.size() == 8 ? HexByte(digits, 6) : uint8_t{255}};
    }
    // The names must match in case as well. An unknown one gives the default colour, the same that
    // ParseColor starts from.
    const auto* name = std::ranges::find(names, text, &std::pair<std::string_view, Color32>::first);
    return name != std::end(names) ? name->second : Color32{};
}

}  // namespace

Color32 FestivalColorSchemeMgr::ParseColor(const Text& text) {
    Color32 color;  // white, as long as nothing else was read
    Contain([&] { color = Parse(text); });
    return color;
}

const FestivalColorSchemeMgr::ColorScheme& FestivalColorSchemeMgr::Find(const Schemes& schemes,
                                                                        const Text& holidayName) {
    // Static because a reference to it is returned.
    static const ColorScheme none;
    auto scheme = schemes.find(holidayName);
    if (scheme == schemes.end()) scheme = schemes.find("Default");
    return scheme != schemes.end() ? scheme->second : none;
}

void FestivalColorSchemeMgr::LoadConfig() {
    const ConfigTable table("FestivalColorScheme");
    Load(table.Root()["Title"], titleSchemes);
    Load(table.Root()["Msg"], msgSchemes);
}

/// A part that is missing leaves the old schemes.
void FestivalColorSchemeMgr::Load(const Json& schemes, Schemes& into) {
    if (!schemes.Is<Json::Object>()) return;
    // Emptied first, so that festivals that are no longer in the table don't stay.
    into = {};
    for (const auto& [name, colors] : schemes.Members()) {
        // The scheme exists from here on, even if no colour follows. Such a festival gets clear
        // black and not the colours of "Default".
        ColorScheme& scheme = into[name];
        const auto read = [&colors = colors](const char* key, Color32& color) {
            // A missing key leaves clear black, while a text that can't be read gives white.
            if (colors.Contains(key)) color = ParseColor(colors[key].ToText());
        };
        read("Base", scheme.baseColor);
        read("Top", scheme.top);
        read("Bottom", scheme.bottom);
        read("Outline", scheme.outlineColor);
    }
}
