#include "localserver/basemap/WorldMap.h"

#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/basemap/MapBuilding.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/MissionCode.h"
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

constexpr const char *MapKey = "MapStatus", *PackagesKey = "RndBonusPkg", *KilledKey = "killedBoss";

std::vector<int> LevelsIn(const Json& list) {
    std::vector<int> levels;
    for (const Json& level : list.Items()) levels.push_back(static_cast<int>(level.Number().value_or(0)));
    return levels;
}

bool Is(const Json& building, MapBuildingType type) {
    return building["bt"].Number() == static_cast<double>(type);
}

bool IsCaptured(const Json& building) {
    return building["state"].Number() == MapBuilding_Boss::BOSS_STATE_CAPTURE;
}

MissionCode MissionOf(const Json& building) { return MissionCode::Parse(building["code"].ToText()); }

/// The missions of ordinary enemies.
std::vector<GameMode> EnemyMissions() {
    std::vector<GameMode> modes;
    for (const MissionFacts& mission : MissionFacts::All())
        if (mission.mode != GameMode::Map_Boss) modes.push_back(mission.mode);
    return modes;
}

/// The game draws what a base produces, but only from what it can produce.
void RequireProduct(const Json& base, CostType resource) {
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(MissionOf(base).level);
    if (production && std::ranges::find(production->resource, resource) == production->resource.end())
        throw Error(Format("a base of mission {0} can't produce {1}", base["code"].ToText(), resource));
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

WorldMap::WorldMap(Requests& request)
    : _request(request), _player(*request.player), _values(_player[MapKey]) {}

const Json::Object& WorldMap::BuildingsOf(const Player& player) { return player[MapKey]["pos"].Members(); }

std::vector<int> WorldMap::KilledBosses(const Player& player) { return LevelsIn(player[MapKey][KilledKey]); }

void WorldMap::Correct(Player& player, const ClockChange& clock) {
    Json map = player[MapKey], positions = map["pos"], packages = player[PackagesKey];
    for (const auto& [posId, site] : map["pos"].Members()) {
        Json building = site;
        for (const char* moment : {"t1", "t2"}) clock.Correct(building, moment);
        positions.Set(posId, std::move(building));
    }
    map.Set("pos", std::move(positions));
    clock.Correct(map, "refreshTime");
    clock.Correct(packages, "last");
    player.Set(MapKey, std::move(map));
    player.Set(PackagesKey, std::move(packages));
}

void WorldMap::Renew(const Text& battlefield) {
    Change("refreshTime", Now());
    for (size_t count = Enemies().size(); count < EnemyCount; ++count)
        if (const auto free = FreePositions(battlefield); !free.empty()) AddEnemy(free);
    AddBoss();
    AddPackages();
}

void WorldMap::Withdraw() {
    for (const Enemy& enemy : Enemies())
        if (enemy.level <= Stage() - TooWeak) SetAt(enemy.posId, {});
}

int WorldMap::Stage() const { return _player.Level(); }

bool WorldMap::HasMission(const Text& posId, GameMode mode, int level) const {
    const Json& building = At(posId);
    return !building.IsNull() && MissionOf(building) == MissionCode{mode, level} && !IsCaptured(building);
}

std::vector<WorldMap::Enemy> WorldMap::Enemies() const {
    std::vector<Enemy> enemies;
    for (const auto& [posId, building] : _values["pos"].Members())
        if (Is(building, MapBuildingType::Normal)) {
            const auto [mode, level] = MissionOf(building);
            enemies.push_back({posId, mode, level});
        }
    return enemies;
}

/// Free positions for enemies; the others are for bosses.
std::vector<Text> WorldMap::FreePositions(const Text& battlefield) const {
    std::vector<Text> free;
    const Json& packages = _player[PackagesKey]["bonus"];
    for (const auto& [posId, terrain] : MapBuildingCfgMgr::Inst()->Scenes())
        if (posId.Str().starts_with("a") && posId != battlefield && At(posId).IsNull() &&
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
               std::ranges::count(enemies, terrain, [&](const Enemy& each) { return terrainOf(each.posId); });
    });
    const GameMode mode = DrawRarest(
        EnemyMissions(), [&](GameMode each) { return std::ranges::count(enemies, each, &Enemy::mode); });
    const int highest = std::min(Stage() + 1, ExpDataMgr::Inst()->MaxLevel());
    const int level = DrawRarest(std::vector{std::max(1, Stage() - 1), Stage(), highest},
                                 [&](int each) { return std::ranges::count(enemies, each, &Enemy::level); });
    SetAt(posId, Json::Object{{"bt", static_cast<int>(MapBuildingType::Normal)},
                              {"code", MissionCode{mode, level}.ToText()}});
}

int WorldMap::Victories(TerrainName terrain) const {
    return DataUtil::TryGetInt(_values["won"], ToText(terrain), 0);
}

void WorldMap::CountVictory(const Text& posId) {
    const TerrainName terrain = MapBuildingCfgMgr::Inst()->GetScene(posId);
    Json won = _values["won"];
    won.Set(ToText(terrain), Victories(terrain) + 1);
    Change("won", std::move(won));
}

void WorldMap::AddBoss() {
    const int level = NextBoss();
    if (level == 0) return;
    const Text posId = PositionOfBoss(level);
    if (IsCaptured(At(posId))) Harvest(posId, Now());  // the base was the player's already
    SetAt(posId, Json::Object{{"bt", static_cast<int>(MapBuildingType::Boss)},
                              {"code", MissionCode{GameMode::Map_Boss, level}.ToText()},
                              {"state", MapBuilding_Boss::BOSS_STATE_ACTIVE},
                              {"t1", Now()}});
    Json opened = _values["boss"];
    opened.Append(level);
    Change("boss", std::move(opened));
    _request.replies.push_back(ReplyItem("UpdateProfile", Json::Object{{"NewOpenedBoss", posId}}));
}

/// The level of the boss who comes now; 0 for nobody. There is one for each of the player's levels. Those of
/// the second round also come when there is no new one.
int WorldMap::NextBoss() const {
    const auto opened = LevelsIn(_values["boss"]);
    if (opened.size() > KilledBosses(_player).size()) return 0;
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
    for (const auto& [posId, building] : _values["pos"].Members())
        last = std::max(last, DataUtil::TryGetDouble(building, "t1", 0));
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
    if (!Is(At(posId), MapBuildingType::Normal)) throw Error("no enemy at " + posId.Str());
    CountVictory(posId);
    SetAt(posId, {});
}

void WorldMap::Capture(const Text& posId, CostType resource) {
    Json base = At(posId);
    if (!Is(base, MapBuildingType::Boss) || IsCaptured(base)) throw Error("no boss at " + posId.Str());
    RequireProduct(base, resource);
    base.Set("state", MapBuilding_Boss::BOSS_STATE_CAPTURE);
    base.Set("res", ToText(resource));
    base.Set("t1", Now());
    base.Set("t2", Now());
    Json killed = _values[KilledKey];
    killed.Append(MissionOf(base).level);
    Change(KilledKey, std::move(killed));
    CountVictory(posId);
    SetAt(posId, std::move(base));
}

void WorldMap::AddBox(const Text& posId, int boxId, int league) {
    Json boxes = _values["box"];
    boxes.Set(posId, Json::Object{{"box", boxId}, {"lg", league}});
    Change("box", std::move(boxes));
}

MapGainExtraBox WorldMap::TakeBox(const Text& posId) {
    Json boxes = _values["box"];
    const Json box = boxes[posId];
    if (!boxes.Remove(posId)) throw Error("no chest at " + posId.Str());
    Change("box", std::move(boxes));
    return {DataUtil::TryGetInt(box, "box", 0), DataUtil::TryGetInt(box, "lg", 0)};
}

void WorldMap::Collect(const Text& posId, CostType next) {
    if (!IsCaptured(At(posId))) throw Error("the player does not own the base at " + posId.Str());
    RequireProduct(At(posId), next);
    Harvest(posId, _request.Seconds());
    Json base = At(posId);
    base.Set("res", ToText(next));
    SetAt(posId, std::move(base));
}

void WorldMap::Harvest(const Text& posId, double now) {
    Json base = At(posId);
    const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(MissionOf(base).level);
    if (!production) return;
    double since = DataUtil::TryGetDouble(base, "t2", now);
    const int amount = production->Collect(since, now);
    _player.Give({DataUtil::TryGetCostType(base, "res", CostType::gold), amount});
    base.Set("t2", since);
    SetAt(posId, std::move(base));
}

void WorldMap::SetAt(const Text& posId, Json building) {
    Json positions = _values["pos"];
    if (building.IsNull())
        positions.Remove(posId);
    else
        positions.Set(posId, std::move(building));
    Change("pos", std::move(positions));
}

void WorldMap::Change(std::string_view part, Json value) {
    _values.Set(part, std::move(value));
    _player.Set(MapKey, _values);
}
