/*
 * Books a finished battle into the stored records of its real players and returns what those read
 * who did not hear the result. Give takes the players one after another, changes the loaded record
 * in place and keeps a copy to fall back on. GiveTo lets the simulator calculate the result from
 * the battle's status, then pays it and passes it on to tasks, seasons, events and counters. The
 * records are saved once, after the last player.
 */
#include "localserver/battle/rooms/BattleRewards.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/config/GameModeHelper.h"
#include "localserver/Now.h"
#include "localserver/activities/PaidEvents.h"
#include "localserver/battle/DailyWins.h"
#include "localserver/battle/Reputation.h"
#include "localserver/battle/ServerBattleRecords.h"
#include "localserver/league/Seasons.h"
#include "localserver/operations/Activities.h"
#include "localserver/social/TeamChest.h"
#include "localserver/tasks/DailyTasks.h"
#include "localserver/tasks/SupplyPackage.h"

using namespace engine;

namespace {

/// The status for a player who has left the others alone: for him the battle is lost.
ClosingStatus LostFor(const ClosingPlayer& himself, ClosingStatus battle) {
    // The other side gets one point more than the better score: for a Blue player a 3:1 lead turns
    // into 3:4, and 0:0 into 0:1. The status is a copy, so the other players keep the real score.
    const int best = std::max(battle.Score.Blue, battle.Score.Red);
    (himself.Camp == Camp::Blue ? battle.Score.Red : battle.Score.Blue) = best + 1;
    // A battle that was called off no longer counts as friendly for him, so GiveTo does not stop
    // at its check for friendly battles.
    battle.IsFriendly &= !battle.IsCalledOff;
    return battle;
}

const char* TextOf(int outcome) {
    return outcome > 0 ? "MissedVictory" : outcome < 0 ? "MissedDefeat" : "MissedDraw";
}

// Only values that differ get an entry, so a player whose record was restored after an error has
// an empty list.
std::map<Text, int> ChangesBetween(const Player& before, const Player& now) {
    std::map<Text, int> changes;
    const auto add = [&](const char* name, int amount) {
        if (amount != 0) changes[name] = amount;
    };
    add("Medal", now.Medals() - before.Medals());
    add("ReputationScore",
        now.Get<ReputationProfile>().ReputationValue - before.Get<ReputationProfile>().ReputationValue);
    return changes;
}

/// The beginning of the counters' names for a battle against others; absent for other battles.
Text CounterOf(GameMode mode) {
    switch (mode) {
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

}  // namespace

BattleRewards::News BattleRewards::Give(const ClosingStatus& battle) {
    News news;
    for (const ClosingPlayer& somebody : battle.Players) {
        Player* player = somebody.IsVirtual ? nullptr : _players.Find(somebody.Id);
        if (!player) continue;
        // This copy serves twice: to undo a half-done reward, and to find the changes for the
        // news.
        const Player before = *player;
        BattleResult result;
        const auto give = [&] {
            result = GiveTo(*player, somebody.HasLeft ? LostFor(somebody, battle) : battle);
        };
        // The result is assigned only when GiveTo returns. After an error it stays empty, and its
        // missing outcome counts as 0, which reads as a draw unless one of the first two cases
        // below applies.
        if (!Contain(give)) *player = before;
        // Leaving comes first: one who left a battle that was later called off reads about his
        // desertion, not about the call-off.
        const char* key = somebody.HasLeft     ? "MissedDesertion"
                          : battle.IsCalledOff ? "MissedCallOff"
                                               : TextOf(result.Outcome.value_or(0));
        news[somebody.Id] = {.Key = key, .Changes = ChangesBetween(before, *player)};
    }
    _players.Save();
    return news;
}

BattleResult BattleRewards::GiveTo(Player& player, const ClosingStatus& battle) {
    DailyWins(player).Renew();
    Requests request;
    request.player = &player;
    request.players = &_players;
    request.madeAt = static_cast<double>(Time::UtcMilliseconds());
    const auto records = Make<ServerBattleRecords>(request, CostType::gold);
    const auto result =
        ReadRecord<BattleResult>(BattleResultCalcSimulator::CalcPhotonResult(WriteRecord(battle), records));
    // Without a status there is nothing to book, so the record keeps only what the renewal of the
    // daily wins has done.
    if (!result.Status) return result;
    const BattleStatus& status = *result.Status;
    // The record is read before anything is paid or counted, so the daily tasks below get the
    // counters as they were before this battle.
    const Json counted = player.BattleRecord();
    records->Pay(result);
    records->TakeWeapons(status.Weapons);
    // This stands before the check for friendly battles, because battles with teammates count even
    // among friends. CountForTeam leaves out the team's chest for those itself.
    CountForTeam(player, battle, result.PlaneKills.value_or(0), request.Seconds());
    // From here on a friendly battle has no effect: no counters, daily tasks, medals, events,
    // reputation or supply packages.
    if (status.IsFriendly) return result;
    Count(player, status, result);
    DailyTasks(player).Count({"CalcBattleResult", {WriteRecord(status)}, request.Seconds(), counted});
    if (const int medals = result.Medals.value_or(0)) Seasons(player).AddMedals(medals, request.Seconds());
    if (const Text event = PaidEvents::NameOf(status.GameMode, status.ActMode); !event.IsNone())
        PaidEvents(player).CountBattle(event, result.Outcome.value_or(0), request.Seconds());
    if (status.Reputation != 0) Reputation(player).Change(status.Reputation, request.Seconds());
    if (GameModeHelper::IsPVPMode(status.GameMode)) SupplyPackage(player).CountBattle(request.Seconds());
    return result;
}

void BattleRewards::Count(Player& player, const BattleStatus& status, const BattleResult& result) {
    Activities::Count(player, Activities::OfBattle(status, result), Now());
    // The mode gives the beginning of the name, so a 2 against 2 battle raises PVP2Count,
    // PVP2WinCount and so on. Modes without such a beginning raise only the general counters
    // below.
    if (const Text mode = CounterOf(status.GameMode); !mode.IsNone()) {
        player.Count(mode + "Count", 1);
        // The truth value is added as a number: 1 for a victory, otherwise 0.
        player.Count(mode + "WinCount", result.IsWon());
        player.Count(mode + "KillCnt", result.PlaneKills.value_or(0));
        player.Count(mode + "TotalTime", status.FightTime);
    }
    player.Count("CritCnt", status.CritHits);
    player.Count("TotalTime", status.FightTime);
    // A daily win is counted by the gold for the victory, not by the outcome, so a victory without
    // such gold does not count.
    if (result.VictoryGold > 0) DailyWins(player).Count();
}

void BattleRewards::CountForTeam(Player& player, const ClosingStatus& battle, int kills, double seconds) {
    Team* team = _players.TeamOf(player);
    if (!team) return;
    const auto isTeammate = [&](const ClosingPlayer& other) {
        // The player is in the battle's list himself and must not count as his own teammate.
        return other.Id != player.Id() && team->Has(other.Id);
    };
    // Adds 1 when at least one teammate took part, however many there were, and otherwise 0.
    player.Count("TeamBattleCnt", std::ranges::any_of(battle.Players, isTeammate));
    const bool isAgainstOthers =
        GameModeHelper::IsPVPMode(battle.GameMode) || GameModeHelper::IsCLGMode(battle.GameMode);
    if (isAgainstOthers && !battle.IsFriendly) TeamChest(*team).Count(player, kills, seconds);
}
