/*
 * Estimates by many trials what each kind of chest is worth and prints a Markdown table. Print
 * goes through the kinds and leagues; for each pair Open gives the same test player count chests
 * and averages what they held. VictoriesFor separately simulates victories on the map. The design
 * tables must be loaded before, since planes, experience and chests are looked up in them.
 */
#include <iostream>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Numbers.h"
#include "engine/maths/Random.h"
#include "engine/system/Files.h"
#include "game/common/DataUtil.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/hangar/SuitablePlanes.h"

using namespace engine;

namespace {

constexpr const char* Usage =
    "treasure [COUNT]\n"
    "Opens so many of each chest, for players of several leagues, and prints what they are worth: gold, and "
    "levels that the planes get by their blueprints.\n";

constexpr int Leagues[] = {1, 5, 10, 20};

struct Kind {
    int chestId;
    const char* name;
};
constexpr Kind Kinds[] = {
    {21, "Squadron"},    {22, "Black gold"},       {23, "Boss"},   {61, "Gift"},      {63, "Tasks, magic"},
    {64, "Tasks, huge"}, {65, "Tasks, legendary"}, {11, "Silver"}, {12, "Gold"},      {13, "Magic"},
    {14, "Giant"},       {15, "Grand magic"},      {16, "Epic"},   {17, "Legendary"}, {31, "Season"}};

/// Gives the player all planes that he can buy for gold. Older ones have more improvements.
void Become(Player& player, int level) {
    Json planes, levels = Json::Object();
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList())
        if (plane.IsOpen && plane.Cost.costType == CostType::gold &&
            plane.UnlockType == PlaneUnlockType::level && plane.UnlockArg <= level) {
            planes.Append(plane.ID);
            // One more level for every three player levels since the plane could be bought, up to
            // 9. At player level 16, a plane unlocked at 7 has 1 + 9 / 3 = 4.
            levels.Set(plane.ID, std::min(1 + (level - plane.UnlockArg) / 3, 9));
        }
    player.Set("Exp", ExpDataMgr::Inst()->GetMinExp(level));
    player.Set("OwnerPlanes", planes);
    player.Set("PlaneLevel", levels);
}

// Open turns gold and levels into averages per chest, but leaves pieces and planes as totals,
// which Print scales itself.
struct Worth {
    double gold = 0;
    double levels = 0;
    int pieces = 0;
    int planes = 0;
};

Worth Open(Player& player, const Kind& kind, int league, int count) {
    Worth worth;
    const SuitablePlanes planes(player);
    for (int i = 0; i < count; ++i) {
        // Whole numbers: leagues 1, 5, 10 and 20 give player levels 2, 8, 16 and 31. The player is
        // set up anew for every chest and forgets his blueprints and equipment, so that earlier
        // chests do not influence later ones.
        Become(player, league * 3 / 2 + 1);
        for (const char* record : {"Blueprint", "SpareEquipment"}) player.Forget(record);
        ChestContent(player, kind.chestId, league, "").Give();
        const Json content = player["TempChestContent"];
        worth.gold += DataUtil::TryGetInt(content, "JB", 0);
        for (const auto& [plane, amount] : content["LT"].Members())
            worth.levels += amount.Number().value_or(0) /
                            planes.BlueprintsForLevel(*PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(plane));
        // Counts chests that hold such an entry, at most one for each chest, whatever its amount.
        worth.pieces += content.Contains("E");
        worth.planes += content.Contains("FJ");
    }
    worth.gold /= count;
    worth.levels /= count;
    return worth;
}

/// How many victories on the map it takes on average to win such a chest.
double VictoriesFor(int chestId) {
    constexpr int Victories = 100'000;
    // One object serves all the draws, so that what it records carries over from one victory to
    // the next.
    ChestCfgData::Misses misses;
    int won = 0;
    for (int i = 0; i < Victories; ++i)
        won += CfgDataCollection::GetChestCfgData().CalcBattleChestId(Random::Shared().Range(0, 1'000'000),
                                                                      misses, "other") == chestId;
    return static_cast<double>(Victories) / won;
}

Text UnlockTimeOf(int chestId) {
    // Seconds become whole minutes, then whole hours from 60 minutes on: 10800 gives 180 and is
    // printed as 3 h. Less than a minute is a dash.
    const int minutes = CfgDataCollection::GetChestCfgData().GetUnlockSustain(chestId) / 60;
    if (minutes == 0) return "-";
    return minutes < 60 ? Format("{0} min", minutes) : Format("{0} h", minutes / 60);
}

void Print(int count) {
    Player player(Files::TemporaryFolder(), "treasure");
    std::cout << "| chest | unlocks in |";
    for (const int league : Leagues) std::cout << " league " << league << " |";
    // The eight columns of the rule are two, one for each of the four leagues, and two more;
    // another league needs another column here.
    std::cout << " equipment, of 100 | planes, of 1000 |\n|---|---|---|---|---|---|---|---|\n";
    for (const Kind& kind : Kinds) {
        std::cout << Format("| {0} | {1} |", kind.name, UnlockTimeOf(kind.chestId));
        // Keeps the result of the last league, so the columns for equipment and planes speak of
        // league 20 only.
        Worth last;
        for (const int league : Leagues) {
            last = Open(player, kind, league, count);
            std::cout << Format(" {0:N0} gold, {1:F1} levels |", last.gold, last.levels);
        }
        std::cout << Format(" {0:F0} | {1:F0} |\n", 100.0 * last.pieces / count,
                            1000.0 * last.planes / count);
    }
    // 22 is the black gold chest in Kinds.
    std::cout << Format("\nOf {0:F1} victories on the map one brings a black gold chest.\n",
                        VictoriesFor(22));
}

}  // namespace

int main(int count, char** arguments) {
    // Without an argument 1000 chests are opened. Zero is refused, as Open divides by the count.
    const auto opened = count > 1 ? ReadNumber<int>(arguments[1]) : 1000;
    if (!opened || *opened < 1) return std::cerr << Usage, 2;
    Engine engine;
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    Print(*opened);
}
