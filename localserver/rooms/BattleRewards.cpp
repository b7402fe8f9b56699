/*
 * Turns the closing status of a room into rewards for its real players. For each of them the
 * status, changed into a defeat if he left, goes through the simulator; its result is paid, and
 * counters, tasks, season medals, events, reputation and the supply package follow. The records
 * are saved once, after the last player.
 */
#include "localserver/rooms/BattleRewards.h"

#include <algorithm>

#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/units/UnitKinds.h"
#include "game/common/DataUtil.h"
#include "game/config/ActMode.h"
#include "localserver/DailyTasks.h"
#include "localserver/DailyWins.h"
#include "localserver/PaidEvents.h"
#include "localserver/Reputation.h"
#include "localserver/Seasons.h"
#include "localserver/ServerBattleRecords.h"
#include "localserver/SupplyPackage.h"

using namespace engine;

namespace {

int Int(const Json& values, std::string_view key) { return DataUtil::TryGetInt(values, key, 0); }

/// The result for a player who has left the others alone: for him the battle is lost.
Json LostFor(const Json& himself, Json closingStatus) {
    const bool isBlue = Int(himself, "c") == static_cast<int>(Camp::Blue);
    Json battle = closingStatus["Battle"];
    const int best = std::max(Int(battle, "Blue"), Int(battle, "Red"));
    // One more than the better side makes the others win whatever the score was, even at a tie. If
    // a blue player leaves at Blue 5 and Red 3, his result is reckoned with Red 6.
    battle.Set(isBlue ? "Red" : "Blue", best + 1);
    closingStatus.Set("Battle", std::move(battle));
    return closingStatus;
}

/// The beginning of the counters' names for this battle against others; absent for other battles.
Text CounterOf(const Json& status) {
    const EnumValue* mode = EnumInfo::Of(typeid(GameMode))->FindName(status["GameMode"].ToText());
    // A name that is no known mode counts as Null and so gets no counter.
    switch (mode ? static_cast<GameMode>(mode->value) : GameMode::Null) {
        case GameMode::PHOTON_VER_1V1:
            return "PVP1";
        case GameMode::PHOTON_VER_2V2:
            return "PVP2";
        case GameMode::PHOTON_VER_4V4:
            return "PVP4";
        default:
            return {};
    }
}

/// The event with an entry fee that the battle belongs to; absent for other battles.
Text EventOf(const Json& status) {
    // A cup goes before the mode. Without one, a 2 against 2 battle has no event, while a mode
    // that has no counter is itself the event.
    if (const Text cup = status["ActMode"].ToText(); cup != ToText(ActMode::None)) return cup;
    return CounterOf(status).IsNone() ? status["GameMode"].ToText() : Text();
}

}  // namespace

void BattleRewards::Give(const Json& closingStatus) {
    // A missing "ai" counts as 0, a human. The computer's pilots, and ids that no record is found
    // for, are passed over.
    for (const Json& somebody : closingStatus["Players"].Items())
        if (Player* player = Int(somebody, "ai") == 0 ? _players.Find(Int(somebody, "id")) : nullptr)
            GiveTo(*player, Int(somebody, "left") ? LostFor(somebody, closingStatus) : closingStatus);
    _players.Save();
}

void BattleRewards::GiveTo(Player& player, const Json& closingStatus) {
    // Must come before the result is reckoned and before Count adds a win, so that both find the
    // renewed state.
    DailyWins(player).Renew();
    // No device has asked for this, so a request is made up with what the records get elsewhere
    // from a real one: the player, all players and the time, here by the server's clock.
    Requests request;
    request.player = &player;
    request.players = &_players;
    request.madeAt = static_cast<double>(Time::UtcMilliseconds());
    const auto records = Make<ServerBattleRecords>(request, CostType::gold);
    const Json result = BattleResultCalcSimulator::CalcPhotonResult(closingStatus, records);
    // From here on the status is the one that the simulator hands back with its result, not the
    // one passed in.
    const Json& status = result["@RawParam"];
    // Read before payment and counting, because the tasks are to get the record from before this
    // battle.
    const Json counted = player["BattleRecord"];
    records->Pay(result);
    records->TakeWeapons(status["Weapon"]);
    Count(player, status, result);
    DailyTasks(player).Count({"CalcBattleResult", {status}, counted});
    // Only 0 is skipped: a loss of medals is passed on as well, and so is a loss of reputation
    // below.
    if (const int medals = Int(result, "#Medal")) Seasons(player).AddMedals(medals, request.Seconds());
    if (const Text event = EventOf(status); !event.IsNone())
        PaidEvents(player).CountBattle(event, Int(result, "#Win") == 1, request.Seconds());
    if (const int change = Int(result, "#Rep")) Reputation(player).Change(change, request.Seconds());
    // Only battles against others, those with a counter, count for the package.
    if (!CounterOf(status).IsNone()) SupplyPackage(player).CountBattle(request.Seconds());
}

void BattleRewards::Count(Player& player, const Json& status, const Json& result) {
    // A number, because it is added to the counter of wins: 1 for a victory, 0 otherwise.
    const int isWon = Int(result, "#Win") == 1;
    if (const Text mode = CounterOf(status); !mode.IsNone()) {
        // In a 2 against 2 battle these are "PVP2Count", "PVP2WinCount" and so on. The totals
        // below count for every mode.
        player.Count(mode + "Count", 1);
        player.Count(mode + "WinCount", isWon);
        player.Count(mode + "KillCnt", Int(result, "#KillPlaneCnt"));
        player.Count(mode + "TotalTime", Int(status, "GT"));
    }
    player.Count("CritCnt", Int(status, "Crit"));
    player.Count("TotalTime", Int(status, "GT"));
    // The gold for victory decides here and not "#Win", so a victory without such gold is no daily
    // win.
    if (Int(result, "vicGold") > 0) DailyWins(player).Count();
}
