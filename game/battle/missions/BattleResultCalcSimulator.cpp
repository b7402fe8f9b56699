/*
 * Turns a battle's status into a BattleResult. CalcResult picks the reckoning by mode, then adds
 * what the modes share, the reputation and the reward for new levels, and after a victory lets Win
 * change the records. A room's closing status is first cut down by StatusOf to the view of one
 * player and then takes the same path. The reckonings for the modes get at most read-only records,
 * so changes to the records belong in Win and its helpers.
 */
#include "game/battle/missions/BattleResultCalcSimulator.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "engine/reflect/ClassInfo.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/missions/BattleResult.h"
#include "game/battle/missions/ClosingStatus.h"
#include "game/battle/missions/DeviceBattleRecords.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/units/UnitKinds.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/config/ActMode.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/GameModeHelper.h"
#include "game/config/MiscCfgData.h"
#include "game/config/RankEtcCfgData.h"
#include "game/scripts/LuaEnvManager.h"

using namespace engine;

namespace {

// ---- adding up rewards

/// Adds a reward to the result. Answers how much of it is gold.
int Add(const std::vector<Cost>& reward, BattleResult& result) {
    int gold = 0;
    for (const Cost& cost : reward) {
        // Adds to what is there, so kill gold and victory gold share one sum. A reward of 100
        // gold, 5 diamonds and 50 gold answers 150.
        result.Earned[cost.costType] += cost.costValue;
        if (cost.costType == CostType::gold) gold += cost.costValue;
    }
    return gold;
}

// Decides what counts as a kill in map modes; other units can earn gold there without raising the
// kill count.
bool IsPlane(int code) { return code == UnitDestroy_AIPlane || code == UnitDestroy_Pilotless; }

/// The gold for a kill, before the mission's scale. 0 for events that are none.
int GoldFor(const BattleEvent& event) {
    // Must stay in the order of the UnitDestroy codes, which run from 1 to 6. UnitDestroy_AAGun is
    // 4 and so reads Kinds[3].
    constexpr SpecificType Kinds[] = {SpecificType::Planes,      SpecificType::RadarUnit,
                                      SpecificType::BalloonBomb, SpecificType::AAGun,
                                      SpecificType::AAMissile,   SpecificType::Pilotless};
    // Keeps the index inside Kinds: PassWave, which is 30, or a room's event, from 100 on, would
    // read past its end.
    if (event.Code < UnitDestroy_AIPlane || event.Code > UnitDestroy_Pilotless) return 0;
    return BattleResultCalcSimulator::KillGold(Kinds[event.Code - UnitDestroy_AIPlane], event.Value);
}

void AddVictoryReward(GameMode mode, const Map_BasicLevelData& level, BattleResult& result) {
    result.Exp = ExpDataMgr::Inst()->GetRewardExp(mode, level.level);
    int gold = Add(level.reward, result);
    if (mode == GameMode::Map_Boss) {
        // The cast is unchecked and relies on FindMapLevel giving a Map_BossData for this mode.
        const auto& boss = static_cast<const Map_BossData&>(level);
        gold += Add(boss.bossReward, result);
        result.BossBoxLeague = boss.box;
    }
    // This gold is already in Earned, so VictoryGold names a part of that sum and must not be
    // added again. With 300 from the level and 200 from the boss it is 500. It stays empty when
    // the level pays no gold.
    if (gold > 0) result.VictoryGold = gold;
}

void AddLevelUp(int exp, BattleResult& result) {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    // Takes the experience from before the battle, so the records must not have gained this
    // battle's share yet. Going from level 3 to level 5 gives 2, and the diamonds are paid twice.
    const int gained = levels.GetLevel(exp + result.Exp.value_or(0)) - levels.GetLevel(exp);
    if (gained <= 0) return;
    result.Earned[CostType::diamond] += gained * CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd;
    result.LevelUps = gained;
}

// ---- changes of the records after a victory

void WinBoss(BattleStatus& status, BattleResult& result, IBattleRecords* records) {
    // Without a position on the map there is no base to win, so the records stay untouched and
    // ChestId stays empty.
    if (status.MapPosID.IsEmpty()) return;
    const int box = CfgDataCollection::GetMiscCfgData().MapBossBoxId;
    // Changes the caller's status, which CalcResult writes back into the battle's dictionary after
    // Win.
    status.BaseResource = records->WinBoss(status.MapPosID, status.MissionID);
    records->AddBossBox(status.MapPosID, box, result.BossBoxLeague.value_or(0));
    result.ChestId = box;
}

void WinChest(int league, const char* battleTag, int missionId, const BattleStatus& status,
              BattleResult& result, IBattleRecords* records) {
    const BattleChest* chest = records->AddChest(league, status.Seed, battleTag, missionId);
    result.ChestId = chest ? chest->chestId : -1;
}

void Win(BattleStatus& status, BattleResult& result, IBattleRecords* records) {
    // Has to be asked before the general map branch, which would give an ordinary chest and clear
    // the base. Modes that match no branch, such as DrGhost, change no records.
    if (status.GameMode == GameMode::Map_Boss) {
        WinBoss(status, result, records);
    } else if (GameModeHelper::IsMapMode(status.GameMode)) {
        const int mission = status.MissionID;
        const auto& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
        // On the map the chest's league follows the mission; in PVP it follows the player's
        // medals, without those that this battle brings.
        WinChest(leagues.GetLeagueLevelByCheckpoint(mission), "other", mission, status, result, records);
        records->ClearBase(status.MapPosID);
    } else if (GameModeHelper::IsPVPMode(status.GameMode) && !status.IsFriendly) {
        const int league = CfgDataCollection::GetRankEtcCfgData().GetRank(status.Medals);
        WinChest(league, "pvp", -1, status, result, records);
    } else if (GameModeHelper::IsOfficerMode(status.GameMode)) {
        records->CompleteStage(status.GameMode);
    }
}

// ---- battles against others

void AddScores(const BattleStatus& status, BattleResult& result) {
    const int mine = status.IsBlue() ? status.BlueScore : status.RedScore;
    const int theirs = status.IsBlue() ? status.RedScore : status.BlueScore;
    // Gives the sign of the difference: 5 to 3 is 1 - 0 = 1, 3 to 5 is 0 - 1 = -1, and a draw is
    // 0.
    result.Outcome = (mine > theirs) - (mine < theirs);
    result.TeammateScore = mine;
    result.OpponentScore = theirs;
}

/// The gold for a victory, which is paid only so often in a day: -1 after that.
int PvpVictoryGold(int medals, const IBattleRecords& records) {
    // With a limit of 5, the answer is still gold after 4 counted wins and -1 after 5.
    if (records.DailyWins() >= CfgDataCollection::GetMiscCfgData().MaxRwdTimesEveryDay) return -1;
    const RankEtcCfgData& leagues = CfgDataCollection::GetRankEtcCfgData();
    return leagues.GetPvPWinRwdGold(leagues.GetRank(medals));
}

/// Adds the VIPs' half, rounded up. Answers how much that is.
int AddVipGold(int& gold) {
    // 101 gold gives a bonus of 102 / 2 = 51 and becomes 152. For 0 or -1 the bonus is 0, so the
    // mark for a victory without pay survives.
    const int bonus = gold > 0 ? (gold + 1) / 2 : 0;
    gold += bonus;
    return bonus;
}

// ---- the closing battle status of a room

float AverageMedals(const std::vector<ClosingPlayer>& players, bool isBlue) {
    float sum = 0, count = 0;
    for (const ClosingPlayer& player : players) {
        // Players whose camp is not Blue count as red.
        if ((player.Camp == Camp::Blue) != isBlue) continue;
        sum += static_cast<float>(player.Medals);
        ++count;
    }
    // A side without players gets 0 instead of a division by zero.
    return sum / std::max(count, 1.0f);
}

bool HasLostTeammate(const std::vector<ClosingPlayer>& players, const ClosingPlayer& me) {
    constexpr int OfflineLimit = 120;
    return std::ranges::any_of(players, [&](const ClosingPlayer& player) {
        // An absence of exactly 120 is still within the limit, and the player's own absence does
        // not count.
        return player.Camp == me.Camp && player.ActorNr != me.ActorNr && player.AwayTime > OfflineLimit;
    });
}

/// How the battle went for one of its players.
BattleStatus StatusOf(const ClosingPlayer& me, const ClosingStatus& battle) {
    BattleStatus status;
    status.GameMode = battle.GameMode;
    status.MissionID = me.MissionID;
    status.Seed = battle.Seed;
    status.Plane = me.Plane;
    status.Weapons = me.Weapons;
    // These are the events of the whole room, so the reckonings must compare ShooterId to find
    // this player's kills.
    status.Events = battle.Events;
    status.CritHits = me.CritHits;
    status.FightTime = me.FightTime;
    status.Medals = me.Medals;
    status.Losses = me.Losses;
    // Virtual players do not count as others, so a room filled up with them alone gives false.
    status.HasOtherPlayers = std::ranges::any_of(
        battle.Players, [&](const ClosingPlayer& player) { return !player.IsVirtual && player.Id != me.Id; });
    status.ActMode = me.ActMode;
    status.IsFriendly = battle.IsFriendly;
    status.Camp = me.Camp;
    status.BlueScore = battle.Score.Blue;
    status.RedScore = battle.Score.Red;
    status.BlueMedals = AverageMedals(battle.Players, true);
    status.RedMedals = AverageMedals(battle.Players, false);
    status.HasLostTeammate = HasLostTeammate(battle.Players, me);
    // A battle that has not been decided gets 0.
    status.Outcome = battle.Score.Win.value_or(0);
    status.Reputation = me.Reputation;
    return status;
}

}  // namespace

Json BattleResultCalcSimulator::CalcResult(Json& battle) {
    // The temporary records live until the end of this statement, so the pointer is valid for the
    // whole call but must not be kept after it.
    return CalcResult(battle, Make<DeviceBattleRecords>().Get());
}

Json BattleResultCalcSimulator::CalcResult(Json& battle, IBattleRecords* records) {
    // A mode that none of the tests below accepts leaves both the battle and the records
    // unchanged.
    auto status = ReadRecord<BattleStatus>(battle);
    Json earned;
    if (GameModeHelper::IsMapMode(status.GameMode))
        earned = CalcResult_MapMode(battle);
    else if (GameModeHelper::IsPVPMode(status.GameMode))
        earned = CalcResult_Pvp(battle, *records);
    else if (GameModeHelper::IsOfficerMode(status.GameMode))
        earned = CalcResult_OfficerMission(battle, *records);
    else if (GameModeHelper::IsCLGMode(status.GameMode))
        earned = CalcResult_LimitedTimeActivity(battle);
    else if (status.GameMode == GameMode::DrGhost)
        earned = CalcResult_DrGhost(battle);
    else
        return Json::Object();
    auto result = ReadRecord<BattleResult>(earned);
    result.Reputation = status.Reputation;
    AddLevelUp(records->Exp(), result);
    // Comes after the mode's reckoning, because WinBoss needs the BossBoxLeague that it found.
    if (result.IsWon()) Win(status, result, records);
    // Must follow Win, which may have set BaseResource, and precede the move below, which gives
    // the status away.
    battle = WriteRecord(status);
    result.Status = std::move(status);
    return WriteRecord(std::move(result));
}

Json BattleResultCalcSimulator::CalcResult_MapMode(const Json& battle) {
    const auto status = ReadRecord<BattleStatus>(battle);
    BattleResult result;
    const Map_BasicLevelData* level = FindMapLevel(status.GameMode, status.MissionID);
    // An unknown mission leaves Outcome empty, so IsWon is false and CalcResult changes no records
    // for it.
    if (!level) return WriteRecord(result);
    int kills = 0;
    for (const BattleEvent& event : status.Events) {
        const auto gold = static_cast<float>(GoldFor(event));
        // The fraction is dropped for each kill, not for the sum: two kills of 25 gold at a scale
        // of 1.5 bring 37 + 37 = 74, not 75.
        if (gold > 0) result.Earned[CostType::gold] += static_cast<int>(gold * level->rewardScale);
        kills += IsPlane(event.Code);
    }
    if (status.IsWon()) AddVictoryReward(status.GameMode, *level, result);
    if (status.GameMode == GameMode::Map_Duel) {
        // A duel's score sets the kills against the player's own losses; other map modes have no
        // score.
        result.TeammateScore = kills;
        result.OpponentScore = status.Losses;
    }
    // There is no draw on the map: a battle that is not won is lost.
    result.Outcome = status.IsWon() ? 1 : -1;
    result.PlaneKills = kills;
    return WriteRecord(result);
}

int BattleResultCalcSimulator::KillGold(SpecificType unit, int grade) {
    // Rests on the order of SpecificType: values up to BossPlanes are priced as planes, by grade
    // alone. Pilotless is named separately to be priced the same way, and the other kinds are
    // priced by kind and grade.
    const bool isPlane = unit <= SpecificType::BossPlanes || unit == SpecificType::Pilotless;
    return isPlane ? AIPlaneAttrMgr::Inst()->GetAIPlaneGold(grade)
                   : EtcUnitAttrMgr::Inst()->GetKillEtcUnitRewardGold(unit, grade);
}

int BattleResultCalcSimulator::PvpKillGold(GameMode mode, int medal) {
    const RankEtcCfgData& leagues = CfgDataCollection::GetRankEtcCfgData();
    const int league = leagues.GetRank(medal);
    if (mode == GameMode::PHOTON_VER_1V1) return leagues.Get1v1KillGold(league);
    // Modes other than 1v1 and 2v2 take the 4v4 gold.
    return mode == GameMode::PHOTON_VER_2V2 ? leagues.Get2v2KillGold(league) : leagues.Get4v4KillGold(league);
}

Json BattleResultCalcSimulator::CalcResult_Pvp(const Json& battle, const IBattleRecords& records) {
    const auto status = ReadRecord<BattleStatus>(battle);
    // Friendly battles and those of an activity still get scores and kills, but no gold, medals or
    // experience here.
    const bool isRewarded = status.ActMode == ActMode::None && !status.IsFriendly;
    BattleResult result;
    AddScores(status, result);
    int kills = 0, killGold = 0, victoryGold = 0;
    for (const BattleEvent& event : status.Events) {
        if (event.Code != ShootDownPlayerPlane || event.ShooterId != records.UserId()) continue;
        ++kills;
        // Worth is taken as the medals of the player who was shot down, so the victim's league
        // sets the price.
        if (isRewarded) killGold += PvpKillGold(status.GameMode, event.Worth);
    }
    if (isRewarded) {
        // The average of the other camp is passed, so a blue player is measured against RedMedals.
        const int medals = CalcRewardMedal(*result.Outcome, static_cast<float>(status.Medals),
                                           status.IsBlue() ? status.RedMedals : status.BlueMedals);
        // A player whose teammate was away too long loses no medals: -12 becomes 0, while a gain
        // of 20 stays.
        result.Medals = status.HasLostTeammate ? std::max(medals, 0) : medals;
        if (result.IsWon()) {
            result.Exp = CfgDataCollection::GetMiscCfgData().PvpWinRwdExp;
            victoryGold = PvpVictoryGold(status.Medals, records);
        }
        // AddVipGold raises both amounts in place, so this must come before they are stored below.
        // Each is rounded up by itself: 101 and 51 bring 51 + 26 = 77.
        if (records.IsVip()) result.VipGold = AddVipGold(killGold) + AddVipGold(victoryGold);
    }
    result.VictoryGold = victoryGold;
    // The -1 of a victory beyond the day's limit stays in VictoryGold as a mark and must not lower
    // the gold: 200 for kills remains 200.
    result.Earned[CostType::gold] = killGold + std::max(victoryGold, 0);
    result.PlaneKills = kills;
    return WriteRecord(result);
}

/// In a room its status says who shot down whom, and who has won. On this device alone, the battle's own
/// events do.
Json BattleResultCalcSimulator::CalcResult_OfficerMission(const Json& battle, const IBattleRecords& records) {
    const auto status = ReadRecord<BattleStatus>(battle);
    // Starts with the room's decision; a MissionResult event replaces it, and the last one counts.
    int gold = 0, kills = 0, outcome = status.Outcome;
    const auto countKill = [&](int grade) {
        gold += KillGold(SpecificType::Planes, grade);
        ++kills;
    };
    for (const BattleEvent& event : status.Events) {
        if (event.Code == UnitDestroy_AIPlane) countKill(event.Value);
        // Room events name their shooter and carry the grade in Worth, while the battle's own
        // events carry it in Value.
        if (event.Code == ShootDownNpcPlane && event.ShooterId == records.UserId()) countKill(event.Worth);
        if (event.Code == MissionResult) outcome = event.Value;
    }
    BattleResult result;
    result.Earned[CostType::gold] = gold;
    result.PlaneKills = kills;
    // A single loss fails the mission, even when MissionResult says 1.
    result.Outcome = status.Losses >= 1 ? -1 : outcome;
    return WriteRecord(result);
}

Json BattleResultCalcSimulator::CalcResult_LimitedTimeActivity(const Json& battle) {
    BattleResult result;
    // The outcome comes from the scores alone. Exp stays empty, so AddLevelUp finds no new level
    // later.
    AddScores(ReadRecord<BattleStatus>(battle), result);
    return WriteRecord(result);
}

/// No more enemies count than can have come in these waves.
Json BattleResultCalcSimulator::CalcResult_DrGhost(const Json& battle) {
    const auto status = ReadRecord<BattleStatus>(battle);
    BattleResult result;
    int wave = 0, kills = 0;
    // The last wave passed has to be known before kills are counted, because it sets their limit;
    // hence two passes over the events.
    for (const BattleEvent& event : status.Events)
        if (event.Code == PassWave) wave = event.Value;
    const int most = CfgDataCollection::GetDrGhostMissionCfgData().GetMaxNpcAmount(wave);
    for (const BattleEvent& event : status.Events) {
        // Kills beyond the limit bring neither gold nor count: with a limit of 10 and 12 planes
        // shot down, the first 10 are paid.
        if (event.Code != UnitDestroy_AIPlane || kills >= most) continue;
        result.Earned[CostType::gold] += GoldFor(event);
        ++kills;
    }
    result.Wave = wave;
    result.PlaneKills = kills;
    result.Outcome = status.IsWon() ? 1 : -1;
    return WriteRecord(result);
}

int BattleResultCalcSimulator::CalcRewardMedal(int outcome, float medal, float opponentMedal) {
    // The formula is in the Lua scripts, so the script environment must be ready before a rewarded
    // PVP battle is reckoned.
    return LuaEnvManager::Inst()->FuncMgr().CalcMedal(outcome, medal, opponentMedal);
}

Json BattleResultCalcSimulator::HandlePhotonRequest(const Json& closingStatus) {
    return CalcPhotonResult(closingStatus, Make<DeviceBattleRecords>().Get());
}

Json BattleResultCalcSimulator::CalcPhotonResult(const Json& closingStatus, IBattleRecords* records) {
    const auto battle = ReadRecord<ClosingStatus>(closingStatus);
    const auto me = std::ranges::find(battle.Players, records->UserId(), &ClosingPlayer::Id);
    // A user who is not among the room's players gets an empty dictionary, and no records change.
    if (me == battle.Players.end()) return Json::Object();
    // A local copy takes the changes that CalcResult makes, so the caller finds them in the
    // result's Status and not in the closing status.
    Json status = WriteRecord(StatusOf(*me, battle));
    return CalcResult(status, records);
}
