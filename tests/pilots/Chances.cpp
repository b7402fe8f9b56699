/*
 * Estimates the outcome of a mission from a table of measured battles. The constructor groups the
 * rows by mode and level; Of then interpolates twice, between planes of different strength within
 * a level, and between the two nearest levels.
 */
#include "tests/pilots/Chances.h"

#include <cmath>

#include "engine/data/Json.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

constexpr size_t Usual = 1;

Chances::Outlook Between(const Chances::Outlook& a, const Chances::Outlook& b, double part) {
    // Beyond the measured range the nearest measurement holds; nothing is extrapolated.
    part = std::clamp(part, 0.0, 1.0);
    return {std::lerp(a.power, b.power, part), std::lerp(a.wins, b.wins, part),
            std::lerp(a.seconds, b.seconds, part)};
}

}  // namespace

Chances::Chances() {
    const std::string file = Files::InstalledFolder() + "/tests/pilots/chances.json";
    const Json rows = Json::Parse(Files::Read(file).value()).value();
    for (const Json& row : rows.Items()) {
        const auto number = [&row](size_t column) { return row.Items().at(column).Number().value(); };
        // Rows keep the file's order, so a level's planes must stand there from weakest to
        // strongest, at least three of them.
        _measured[static_cast<GameMode>(number(0))][static_cast<int>(number(1))].push_back(
            {number(2), number(3), number(4)});
    }
}

Chances::Outlook Chances::Of(GameMode mode, int level, double power) const {
    const auto& levels = _measured.at(mode);
    // Between measured levels 10 and 20, level 14 gives a part of 0.4. Level 5 uses 10 alone, and
    // level 25 uses 20 alone.
    auto above = levels.lower_bound(level);
    if (above == levels.end()) --above;
    const auto below = above == levels.begin() || above->first <= level ? above : std::prev(above);
    const double part = above == below ? 0 : double(level - below->first) / (above->first - below->first);
    // If the usual powers there are 100 and 200, level 14 expects 140, and a power of 210 means a
    // strength of 1.5.
    const double strength = power / Between(below->second[Usual], above->second[Usual], part).power;
    return Between(With(below->second, strength), With(above->second, strength), part);
}

/// With a plane that is so many times as strong as the usual one.
Chances::Outlook Chances::With(const Planes& planes, double strength) {
    const double power = strength * planes[Usual].power;
    const auto& next = planes[power < planes[Usual].power ? Usual : Usual + 1];
    const auto& before = *(&next - 1);
    const double step =
        next.power - before.power;  // 0 at the first levels, where nobody has any improvements
    return Between(before, next, step > 0 ? (power - before.power) / step : 0);
}
