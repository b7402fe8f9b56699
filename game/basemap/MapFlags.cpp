/*
 * Mirrors a list of positions as JSON in the player's preferences under one key. Load must run
 * first, as the list is empty until then.
 */
#include "game/basemap/MapFlags.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "game/player/LocalUserProfile.h"

using namespace engine;

void MapFlags::Load() {
    _positions.clear();
    // Text that cannot be parsed becomes a null value instead of an error.
    const Json positions = Json::Parse(LocalUserProfile::Inst()->Prefs.GetString(_key)).value_or(nullptr);
    for (const Json& position : positions.Items()) _positions.push_back(position.ToText());
}

bool MapFlags::Contains(const Text& posId) const {
    return std::ranges::find(_positions, posId) != _positions.end();
}

void MapFlags::Add(const Text& posId) {
    if (Contains(posId)) return;
    _positions.push_back(posId);
    Save();
}

void MapFlags::Remove(const Text& posId) {
    // Writes the preferences only when something was really removed.
    if (std::erase(_positions, posId) > 0) Save();
}

void MapFlags::Save() const {
    const Json positions = Json::List(_positions.begin(), _positions.end());
    LocalUserProfile::Inst()->Prefs.SetString(_key, positions.Write());
}
