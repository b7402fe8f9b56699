/*
 * Puts random bonus packages on free positions of a player's map and pays them out when he takes
 * them. The state is one record of the player: "bonus" maps positions to package ids, "last" is
 * the time of the latest placing in seconds, and "times" counts the placings since Renew last set
 * it to 0.
 */
#include "localserver/BonusPackages.h"

#include "engine/core/Error.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace {

constexpr const char* Record = "RndBonusPkg";

double Now() { return static_cast<double>(Time::UtcMilliseconds()) / 1000; }

int Draw(size_t count) { return Random::Shared().Range(0, static_cast<int>(count)); }

}  // namespace

void BonusPackages::Renew() {
    // Both times are moved by the player's zone, so that the day changes by his clock.
    const double zone = _player.Number("Zoom"), last = _player[Record]["last"].Number().value_or(0);
    if (!TimeManager::IsSameDay(last + zone, Now() + zone)) _player.Set(Record, "times", 0);
}

void BonusPackages::Place() {
    const RndBonusPkgCfgMgr& rules = *RndBonusPkgCfgMgr::Inst();
    Json packages = _player[Record]["bonus"];
    // Packages from earlier placings count towards the limit too.
    for (auto free = FreePositions(); !free.empty() && static_cast<int>(packages.Size()) < rules.LimitCnt();) {
        const auto place = free.begin() + Draw(free.size());
        packages.Set(*place, (rules.AllBonuses().begin() + Draw(rules.AllBonuses().size()))->first);
        // Otherwise a position could be drawn twice, and the later package would replace the
        // earlier.
        free.erase(place);
    }
    _player.Set(Record, "bonus", std::move(packages));
    _player.Set(Record, "last", Now());
    // Counts the call even when there was no room for a package.
    _player.Set(Record, "times", _player.Number(Record, "times", 0) + 1);
}

std::vector<Text> BonusPackages::FreePositions() const {
    std::vector<Text> free;
    for (const auto& [posId, terrain] : MapBuildingCfgMgr::Inst()->Scenes())
        if (!_player["MapStatus"]["pos"].Contains(posId) && !_player[Record]["bonus"].Contains(posId))
            free.push_back(posId);
    return free;
}

void BonusPackages::Take(const Text& posId) {
    Json packages = _player[Record]["bonus"];
    const auto package = packages[posId].Number();
    // Thrown before anything is given, so a package pays only once.
    if (!package) throw Error("no package at " + posId.Str());
    _player.Give(RndBonusPkgCfgMgr::Inst()->GetBonus(static_cast<int>(*package)));
    _player.Count("FreeBonusPkgCnt", 1);
    packages.Remove(posId);
    _player.Set(Record, "bonus", std::move(packages));
}
