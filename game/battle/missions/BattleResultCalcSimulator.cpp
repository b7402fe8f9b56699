#include "game/battle/missions/BattleResultCalcSimulator.h"

#include <algorithm>
#include <cmath>

#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/missions/BattleEventsCode.h"
#include "game/battle/missions/DeviceBattleRecords.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/units/UnitKinds.h"
#include "game/common/DataUtil.h"
#include "game/config/ActMode.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/GameModeHelper.h"
#include "game/scripts/LuaEnvManager.h"

using namespace engine;

namespace {

int Int(const Json& values, std::string_view key) { return DataUtil::TryGetInt(values, key, 0); }
float Float(const Json& values, std::string_view key) { return DataUtil::TryGetFloat(values, key, 0); }

GameMode ModeOf(const Json& status) {
    const EnumValue* mode = EnumInfo::Of(typeid(GameMode))->FindName(status["GameMode"].ToText());
    return mode ? static_cast<GameMode>(mode->value) : GameMode::Null;
}

// Adding up rewards.

void Merge(CostType type, int amount, Json& result) {
    const Text name = ToText(type);
    result.Set(name, Int(result, name) + amount);
}

/// Adds a reward to the result. Answers how much of it is gold.
int Merge(const std::vector<Cost>& reward, Json& result) {
    int gold = 0;
    for (const Cost& cost : reward) {
        Merge(cost.costType, cost.costValue, result);
        if (cost.costType == CostType::gold) gold += cost.costValue;
    }
    return gold;
}

bool IsPlane(int code) { return code == UnitDestroy_AIPlane || code == UnitDestroy_Pilotless; }

/// The gold for destroying a unit, before the mission's scale.
int KillGold(int code, int grade) {
    constexpr SpecificType OnGround[] = {SpecificType::RadarUnit, SpecificType::BalloonBomb,
                                         SpecificType::AAGun, SpecificType::AAMissile};
    if (IsPlane(code)) return AIPlaneAttrMgr::Inst()->GetAIPlaneGold(grade);
    if (code < UnitDestroy_RadarUnit || code > UnitDestroy_AAMissile) return 0;
    return EtcUnitAttrMgr::Inst()->GetKillEtcUnitRewardGold(OnGround[code - UnitDestroy_RadarUnit], grade);
}

void AddVictoryReward(GameMode mode, const Map_BasicLevelData& level, Json& result) {
    result.Set("exp", ExpDataMgr::Inst()->GetRewardExp(mode, level.level));
    int gold = Merge(level.reward, result);
    if (mode == GameMode::Map_Boss) {
        const auto& boss = static_cast<const Map_BossData&>(level);
        gold += Merge(boss.bossReward, result);
        result.Set("box", boss.box);
    }
    if (gold > 0) result.Set("vicGold", gold);
}

void AddLevelUp(int exp, Json& result) {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    const int gained = levels.GetLevel(exp + Int(result, "exp")) - levels.GetLevel(exp);
    if (gained <= 0) return;
    Merge(CostType::diamond, gained * CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd, result);
    result.Set("#LevelUp", gained);
}

// Changes of the records after a victory.

void WinBoss(Json& status, Json& result, IBattleRecords* records) {
    const Text posId = status["PosID"].ToText();
    if (posId.IsEmpty()) return;
    const int box = CfgDataCollection::GetMiscCfgData().MapBossBoxId;
    status.Set("ResType", ToText(records->WinBoss(posId, Int(status, "MissionID"))));
    records->AddBossBox(posId, box, Int(result, "box"));
    result.Set("#Box", box);
}

void WinChest(int league, const char* battleTag, int missionId, const Json& status, Json& result,
              IBattleRecords* records) {
    const BattleChest* chest = records->AddChest(league, Int(status, "Seed"), battleTag, missionId);
    result.Set("#Box", chest ? chest->chestId : -1);
}

void Win(GameMode mode, Json& status, Json& result, IBattleRecords* records) {
    if (mode == GameMode::Map_Boss) {
        WinBoss(status, result, records);
    } else if (GameModeHelper::IsMapMode(mode)) {
        const int mission = Int(status, "MissionID");
        const auto& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
        WinChest(leagues.GetLeagueLevelByCheckpoint(mission), "other", mission, status, result, records);
        records->ClearBase(status["PosID"].ToText());
    } else if (GameModeHelper::IsPVPMode(mode) && Int(status, "FB") != 1) {
        const int league = CfgDataCollection::GetRankEtcCfgData().GetRank(Int(status, "Med"));
        WinChest(league, "pvp", -1, status, result, records);
    } else if (GameModeHelper::IsOfficerMode(mode)) {
        records->CompleteStage(mode);
    }
}

// Battles against others.

bool IsBlue(const Json& status) { return Int(status, "Camp") == static_cast<int>(Camp::Blue); }

void AddScores(const Json& status, Json& result) {
    const int blue = Int(status, "BlueScore"), red = Int(status, "RedScore");
    const int mine = IsBlue(status) ? blue : red, theirs = IsBlue(status) ? red : blue;
    result.Set("#Win", (mine > theirs) - (mine < theirs));
    result.Set("#TeammateScore", mine);
    result.Set("#OpponentScore", theirs);
}

/// The gold for a victory, which is paid only so often in a day: -1 after that.
int PvpVictoryGold(const Json& status, const IBattleRecords& records) {
    if (records.DailyWins() >= CfgDataCollection::GetMiscCfgData().MaxRwdTimesEveryDay) return -1;
    const RankEtcCfgData& leagues = CfgDataCollection::GetRankEtcCfgData();
    return leagues.GetPvPWinRwdGold(leagues.GetRank(Int(status, "Med")));
}

/// Adds the VIPs' half, rounded up. Answers how much that is.
int AddVipGold(int& gold) {
    const int bonus = gold > 0 ? (gold + 1) / 2 : 0;
    gold += bonus;
    return bonus;
}

// The closing battle status of a room.

float AverageMedal(const Json::List& players, bool isBlue) {
    float sum = 0, count = 0;
    for (const Json& player : players) {
        if ((Int(player, "c") == static_cast<int>(Camp::Blue)) != isBlue) continue;
        sum += Float(player, "md");
        ++count;
    }
    return sum / std::max(count, 1.0f);
}

bool HasLostTeammate(const Json::List& players, const Json& me) {
    constexpr int OfflineLimit = 120;
    return std::ranges::any_of(players, [&](const Json& player) {
        return player["c"] == me["c"] && player["an"] != me["an"] && Int(player, "_tit") > OfflineLimit;
    });
}

}  // namespace

Json BattleResultCalcSimulator::CalcResult(Json& status) {
    return CalcResult(status, Make<DeviceBattleRecords>().Get());
}

Json BattleResultCalcSimulator::CalcResult(Json& status, IBattleRecords* records) {
    const GameMode mode = ModeOf(status);
    Json result;
    if (GameModeHelper::IsMapMode(mode))
        result = CalcResult_MapMode(status);
    else if (GameModeHelper::IsPVPMode(mode))
        result = CalcResult_Pvp(status, *records);
    else if (GameModeHelper::IsOfficerMode(mode))
        result = CalcResult_OfficerMission(status, *records);
    else if (GameModeHelper::IsCLGMode(mode))
        result = CalcResult_LimitedTimeActivity(status);
    else if (mode == GameMode::DrGhost)
        result = CalcResult_DrGhost(status);
    else
        return Json::Object();
    result.Set("#Rep", Int(status, "Rep"));
    AddLevelUp(records->Exp(), result);
    if (Int(result, "#Win") == 1) Win(mode, status, result, records);
    result.Set("@RawParam", status);
    return result;
}

Json BattleResultCalcSimulator::CalcResult_MapMode(const Json& status) {
    const GameMode mode = ModeOf(status);
    const Map_BasicLevelData* level = FindMapLevel(mode, Int(status, "MissionID"));
    Json result = Json::Object();
    if (!level) return result;
    int kills = 0;
    bool isWon = false;
    for (const Json& event : status["Events"].Items()) {
        const int code = Int(event, "e"), value = Int(event, "m");
        const auto gold = static_cast<float>(KillGold(code, value));
        if (gold > 0) Merge(CostType::gold, static_cast<int>(gold * level->rewardScale), result);
        kills += IsPlane(code);
        isWon |= code == MissionResult && value == 1;
    }
    if (isWon) AddVictoryReward(mode, *level, result);
    if (mode == GameMode::Map_Duel) {
        result.Set("#TeammateScore", kills);
        result.Set("#OpponentScore", Int(status, "DC"));
    }
    result.Set("#Win", isWon ? 1 : -1);
    result.Set("#KillPlaneCnt", kills);
    return result;
}

int BattleResultCalcSimulator::PvpKillGold(GameMode mode, int medal) {
    const RankEtcCfgData& leagues = CfgDataCollection::GetRankEtcCfgData();
    const int league = leagues.GetRank(medal);
    if (mode == GameMode::PHOTON_VER_1V1) return leagues.Get1v1KillGold(league);
    return mode == GameMode::PHOTON_VER_2V2 ? leagues.Get2v2KillGold(league) : leagues.Get4v4KillGold(league);
}

Json BattleResultCalcSimulator::CalcResult_Pvp(const Json& status, const IBattleRecords& records) {
    const bool isRewarded = status["ActMode"].ToText() == ToText(ActMode::None) && Int(status, "FB") != 1;
    Json result = Json::Object();
    AddScores(status, result);
    const int outcome = Int(result, "#Win");
    int kills = 0, killGold = 0, victoryGold = 0;
    for (const Json& event : status["Events"].Items()) {
        if (Int(event, "e") != ShootDownPlayerPlane || Int(event, "p1") != records.UserId()) continue;
        ++kills;
        if (isRewarded) killGold += PvpKillGold(ModeOf(status), Int(event, "p2"));
    }
    if (isRewarded) {
        const int medals = CalcRewardMedal(outcome, Float(status, "Med"),
                                           Float(status, IsBlue(status) ? "RedMedal" : "BlueMedal"));
        result.Set("#Medal", Int(status, "FKTM") >= 1 ? std::max(medals, 0) : medals);
        if (outcome == 1) {
            result.Set("exp", CfgDataCollection::GetMiscCfgData().PvpWinRwdExp);
            victoryGold = PvpVictoryGold(status, records);
        }
        if (records.IsVip()) result.Set("vipGold", AddVipGold(killGold) + AddVipGold(victoryGold));
    }
    result.Set("vicGold", victoryGold);
    result.Set("gold", killGold + std::max(victoryGold, 0));
    result.Set("#KillPlaneCnt", kills);
    return result;
}

/// In a room its status says who shot down whom, and who has won. On this device alone, the battle's own
/// events do.
Json BattleResultCalcSimulator::CalcResult_OfficerMission(const Json& status, const IBattleRecords& records) {
    int gold = 0, kills = 0, outcome = Int(status, "#Win");
    const auto countKill = [&](int grade) {
        gold += AIPlaneAttrMgr::Inst()->GetAIPlaneGold(grade);
        ++kills;
    };
    for (const Json& event : status["Events"].Items()) {
        const int code = Int(event, "e"), value = Int(event, "m");
        if (code == UnitDestroy_AIPlane) countKill(value);
        if (code == ShootDownNpcPlane && Int(event, "p1") == records.UserId()) countKill(Int(event, "p2"));
        if (code == MissionResult) outcome = value;
    }
    const bool wasShotDown = Int(status, "DC") >= 1;
    return Json::Object{{"gold", gold}, {"#KillPlaneCnt", kills}, {"#Win", wasShotDown ? -1 : outcome}};
}

Json BattleResultCalcSimulator::CalcResult_LimitedTimeActivity(const Json& status) {
    Json result = Json::Object();
    AddScores(status, result);
    return result;
}

/// No more enemies count than can have come in these waves.
Json BattleResultCalcSimulator::CalcResult_DrGhost(const Json& status) {
    Json result = Json::Object();
    int wave = 0, kills = 0;
    for (const Json& event : status["Events"].Items())
        if (Int(event, "e") == PassWave) wave = Int(event, "m");
    const int most = CfgDataCollection::GetDrGhostMissionCfgData().GetMaxNpcAmount(wave);
    bool isWon = false;
    for (const Json& event : status["Events"].Items()) {
        const int code = Int(event, "e"), value = Int(event, "m");
        if (code == UnitDestroy_AIPlane && kills < most) {
            Merge(CostType::gold, KillGold(code, value), result);
            ++kills;
        }
        isWon |= code == MissionResult && value == 1;
    }
    result.Set("#Wave", wave);
    result.Set("#KillPlaneCnt", kills);
    result.Set("#Win", isWon ? 1 : -1);
    return result;
}

int BattleResultCalcSimulator::CalcRewardMedal(int outcome, float medal, float opponentMedal) {
    return LuaEnvManager::Inst()->FuncMgr().CalcMedal(outcome, medal, opponentMedal);
}

Json BattleResultCalcSimulator::HandlePhotonRequest(const Json& closingStatus) {
    return CalcPhotonResult(closingStatus, Make<DeviceBattleRecords>().Get());
}

Json BattleResultCalcSimulator::CalcPhotonResult(const Json& closingStatus, IBattleRecords* records) {
    const Json& battle = closingStatus["Battle"];
    const Json::List& players = closingStatus["Players"].Items();
    const auto isMe = [&](const Json& player) { return Int(player, "id") == records->UserId(); };
    const auto me = std::ranges::find_if(players, isMe);
    const bool hasOthers = std::ranges::any_of(
        players, [&](const Json& player) { return Int(player, "ai") == 0 && !isMe(player); });
    Json status = Json::Object{{"#HasAnyOtherRealPlayer", int{hasOthers}}};
    if (me == players.end()) return CalcResult(status, records);
    const auto take = [&status](std::string_view key, const Json& from, std::string_view name) {
        status.Set(key, from[name]);
    };
    take("GameMode", closingStatus, "GameMode");
    take("Seed", closingStatus, "Random");
    take("Events", closingStatus, "Events");
    take("FB", closingStatus, "FB");
    take("BlueScore", battle, "Blue");
    take("RedScore", battle, "Red");
    take("#Win", battle, "Win");
    constexpr std::pair<const char*, const char*> Mine[] = {
        {"ActMode", "act"}, {"Plane", "pln"}, {"Weapon", "_w"}, {"Crit", "_c"}, {"GT", "_t"},
        {"Camp", "c"},      {"Med", "md"},    {"Rep", "rv"},    {"DC", "_dc"},  {"MissionID", "ms"}};
    for (const auto& [key, name] : Mine) take(key, *me, name);
    status.Set("BlueMedal", AverageMedal(players, true));
    status.Set("RedMedal", AverageMedal(players, false));
    status.Set("FKTM", int{HasLostTeammate(players, *me)});
    return CalcResult(status, records);
}
