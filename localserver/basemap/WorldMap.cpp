#include "localserver/basemap/WorldMap.h"

#include "engine/core/FindOr.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/chests/RndBonusPkgCfgMgr.h"
#include "game/common/DataUtil.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/MissionFacts.h"
#include "game/player/TimeManager.h"
#include "localserver/Now.h"

using namespace engine;

namespace {

/// How many enemies there are at any time, besides the boss.
constexpr size_t EnemyCount = 6;
/// An enemy leaves when his level is so far below the player's stage.
constexpr int TooWeak = 4;
/// Seconds until a boss dares to come back: who plays each evening meets one each evening.
constexpr double BossRest = 20 * 3600;

constexpr const char* PackagesKey = "RndBonusPkg";

/// The missions of ordinary enemies.
std::vector<GameMode> EnemyMissions() {
    std::vector<GameMode> modes;
    for (const MissionFacts& mission : MissionFacts::All())
        if (mission.mode != GameMode::Map_Boss) modes.push_back(mission.mode);
    return modes;
}

/// The game draws what a base produces, but only from what it can produce.
void RequireProduct(const MapBuilding_Boss& base, CostType resource) {
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(base.matchLevel);
    if (production && std::ranges::find(production->resource, resource) == production->resource.end())
        throw Error(Format("a base of level {0} can't produce {1}", base.matchLevel, resource));
}

/// The position for a boss. Every fifth one has a base that produces parts. When the player has captured all
/// bases, bosses take them back.
Text PositionOfBoss(int level) {
    if (level % 5 != 0) return Format("b{0}", 1 + (level - 1 - level / 5) % 8);
    const int place = (level - 1) % MapBuilding_Boss::FirstRound + 1;
    return place <= 10 ? "bx1" : place <= 25 ? "bx2" : "bx3";
}

template <class List>
auto Draw(const List& from) {
    return *std::next(from.begin(), Random::Shared().Range(0, static_cast<int>(from.size())));
}

/// Draws one of those that are rarest now.
template <class T, class CountOf>
T DrawRarest(std::vector<T> from, CountOf countOf) {
    const auto fewest = countOf(std::ranges::min(from, {}, countOf));
    std::erase_if(from, [&](const T& each) { return countOf(each) > fewest; });
    return Draw(from);
}

}  // namespace

void WorldMap::CorrectPackages(Player& player, const ClockChange& clock) {
    Json packages = player[PackagesKey];
    clock.Correct(packages, "last");
    player.Set(PackagesKey, std::move(packages));
}

WorldMap::WorldMap(Requests& request)
    : _request(request), _player(*request.player), _map(_player.Get<MapStatus>()) {}

void WorldMap::Renew(const Text& battlefield) {
    _map.refreshTime = Now();
    for (size_t count = Enemies().size(); count < EnemyCount; ++count)
        if (const auto free = FreePositions(battlefield); !free.empty()) AddEnemy(free);
    AddBoss();
    AddPackages();
    Save();
}

void WorldMap::Withdraw() {
    for (const auto& enemy : Enemies())
        if (enemy->matchLevel <= Stage() - TooWeak) _map.sites.erase(enemy->posId);
    Save();
}

int WorldMap::Stage() const { return _player.Level(); }

bool WorldMap::HasMission(const Text& posId, GameMode mode, int level) const {
    const auto* enemy = dynamic_cast<const MapBuilding_Common*>(_map.At(posId));
    return enemy && enemy->IsEnemy() && enemy->GameMode == mode && enemy->matchLevel == level;
}

std::vector<Ref<MapBuilding_Common>> WorldMap::Enemies() const {
    std::vector<Ref<MapBuilding_Common>> enemies;
    for (const auto& [posId, site] : _map.sites)
        if (site.building->buildingType == MapBuildingType::Normal)
            enemies.push_back(static_cast<MapBuilding_Common*>(site.building.Get()));
    return enemies;
}

/// Free positions for enemies; the others are for bosses.
std::vector<Text> WorldMap::FreePositions(const Text& battlefield) const {
    std::vector<Text> free;
    const Json& packages = _player[PackagesKey]["bonus"];
    for (const auto& [posId, terrain] : MapBuildingCfgMgr::Inst()->Scenes())
        if (posId.Str().starts_with("a") && posId != battlefield && !_map.At(posId) &&
            !packages.Contains(posId))
            free.push_back(posId);
    return free;
}

/// Adds an enemy, whose mission, terrain and level differ from those of most others. He prefers terrains over
/// which the player has won least: a victory there counts as much as three enemies.
void WorldMap::AddEnemy(const std::vector<Text>& positions) {
    const auto enemies = Enemies();
    const auto terrainOf = [](const Text& posId) { return MapBuildingCfgMgr::Inst()->GetScene(posId); };
    const Text posId = DrawRarest(positions, [&](const Text& position) {
        const TerrainName terrain = terrainOf(position);
        return 3 * Victories(terrain) +
               std::ranges::count(enemies, terrain, [&](const auto& each) { return terrainOf(each->posId); });
    });
    const auto enemy = Make<MapBuilding_Common>();
    enemy->GameMode = DrawRarest(EnemyMissions(), [&](GameMode each) {
        return std::ranges::count(enemies, each, [](const auto& other) { return other->GameMode; });
    });
    const int highest = std::min(Stage() + 1, ExpDataMgr::Inst()->MaxLevel());
    enemy->matchLevel = DrawRarest(std::vector{std::max(1, Stage() - 1), Stage(), highest}, [&](int each) {
        return std::ranges::count(enemies, each, [](const auto& other) { return other->matchLevel; });
    });
    Place(posId, MapBuildingType::Normal, enemy);
}

int WorldMap::Victories(TerrainName terrain) const { return FindOr(_map.victories, ToText(terrain), 0); }

void WorldMap::CountVictory(const Text& posId) {
    ++_map.victories[ToText(MapBuildingCfgMgr::Inst()->GetScene(posId))];
}

void WorldMap::AddBoss() {
    const int level = NextBoss();
    if (level == 0) return;
    const Text posId = PositionOfBoss(level);
    if (MapBuilding_Boss* mine = Captured(posId)) _player.Give(mine->Collect(CostType::none, Now()));
    const auto boss = Make<MapBuilding_Boss>();
    boss->GameMode = GameMode::Map_Boss;
    boss->matchLevel = level;
    boss->updateStateTime = Now();
    Place(posId, MapBuildingType::Boss, boss);
    _map.openedBosses.push_back(level);
    _request.replies.push_back(ReplyItem("UpdateProfile", Json::Object{{"NewOpenedBoss", posId}}));
}

/// The level of the boss who comes now; 0 for nobody. There is one for each of the player's levels. Those of
/// the second round also come when there is no new one.
int WorldMap::NextBoss() const {
    const std::vector<int>& opened = _map.openedBosses;
    if (opened.size() > _map.killedBosses.size()) return 0;
    const int last = opened.empty() ? 0 : std::ranges::max(opened);
    if (last < Stage()) return last + 1;
    if (last <= MapBuilding_Boss::FirstRound || Now() < LastBossFight() + BossRest) return 0;
    std::vector<int> levels;
    for (int level = std::max(last - TooWeak, MapBuilding_Boss::FirstRound) + 1; level <= last; ++level)
        levels.push_back(level);
    return DrawRarest(levels, [&](int level) { return std::ranges::count(opened, level); });
}

/// When the last boss came or was beaten.
double WorldMap::LastBossFight() const {
    double last = 0;
    for (const auto& [posId, site] : _map.sites)
        if (const auto* boss = dynamic_cast<const MapBuilding_Boss*>(site.building.Get()))
            last = std::max(last, boss->updateStateTime);
    return last;
}

/// Adds packages. Several come together, a few times a day.
void WorldMap::AddPackages() {
    const RndBonusPkgCfgMgr& rules = *RndBonusPkgCfgMgr::Inst();
    const double now = Now(), last = DataUtil::TryGetDouble(_player[PackagesKey], "last", 0);
    const int times = TimeManager::IsSameDay(last, now) ? _player.Number(PackagesKey, "times", 0) : 0;
    _player.Set(PackagesKey, "times", times);
    if (now - last < rules.Interval() || times >= rules.MaxCnt()) return;

    Json packages = _player[PackagesKey]["bonus"];
    for (auto free = FreePositions(); !free.empty() && static_cast<int>(packages.Size()) < rules.LimitCnt();
         free = FreePositions()) {
        packages.Set(Draw(free), Draw(rules.AllBonuses()).first);
        _player.Set(PackagesKey, "bonus", packages);
    }
    _player.Set(PackagesKey, "last", now);
    _player.Set(PackagesKey, "times", times + 1);
}

void WorldMap::PickUpPackage(const Text& posId) {
    Json packages = _player[PackagesKey]["bonus"];
    const int package = DataUtil::TryGetInt(packages, posId, 0);
    if (!packages.Remove(posId)) throw Error("no package at " + posId.Str());
    _player.Give(RndBonusPkgCfgMgr::Inst()->GetBonus(package));
    _player.Count("FreeBonusPkgCnt", 1);
    _player.Set(PackagesKey, "bonus", std::move(packages));
}

void WorldMap::Clear(const Text& posId) {
    const MapBuilding* enemy = _map.At(posId);
    if (!enemy || enemy->buildingType != MapBuildingType::Normal) throw Error("no enemy at " + posId.Str());
    CountVictory(posId);
    _map.sites.erase(posId);
    Save();
}

void WorldMap::Capture(const Text& posId, CostType resource) {
    MapBuilding_Boss* boss = _map.Change(posId);
    if (!boss || !boss->IsEnemy()) throw Error("no boss at " + posId.Str());
    RequireProduct(*boss, resource);
    boss->Capture(resource, Now());
    _map.killedBosses.push_back(boss->matchLevel);
    CountVictory(posId);
    Save();
}

void WorldMap::AddBox(const Text& posId, int boxId, int league) {
    _map.boxes[posId] = {boxId, league};
    Save();
}

MapGainExtraBox WorldMap::TakeBox(const Text& posId) {
    const auto box = _map.boxes.find(posId);
    if (box == _map.boxes.end()) throw Error("no chest at " + posId.Str());
    const MapGainExtraBox taken = box->second;
    _map.boxes.erase(box);
    Save();
    return taken;
}

void WorldMap::Collect(const Text& posId, CostType next) {
    MapBuilding_Boss* base = Captured(posId);
    if (!base) throw Error("the player does not own the base at " + posId.Str());
    RequireProduct(*base, next);
    _player.Give(base->Collect(next, _request.Seconds()));
    Save();
}

/// The player's base there, to be changed; none when he has none there.
MapBuilding_Boss* WorldMap::Captured(const Text& posId) {
    MapBuilding_Boss* base = _map.Change(posId);
    return base && base->IsCaptured() ? base : nullptr;
}

void WorldMap::Place(const Text& posId, MapBuildingType type, const Ref<MapBuilding_Common>& building) {
    building->posId = posId;
    building->buildingType = type;
    _map.sites[posId].building = building;
}

void WorldMap::Save() { _player.Set(_map); }
