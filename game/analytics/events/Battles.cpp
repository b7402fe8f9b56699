/*
 * Turns a finished battle into events for the statistics. GA_BattleFinish packs its arguments into
 * a Battle, and the mode in it picks the Tell function that names the events and hands them to
 * GameAnalysis. The gold takes a separate path: Reward_BattleFinish asks GoldSource where it came
 * from and reports nothing for a mode without an answer. Nothing is kept here between two calls.
 */
#include "engine/reflect/TextConversion.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/analytics/GAHelper.h"
#include "game/analytics/GameAnalysis.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"
#include "game/player/UserProfile.h"

using namespace engine;

namespace GA {
namespace {

/// A battle as it is reported.
struct Battle {
    GameMode mode;
    ActMode act;
    // What it counts depends on the mode: a stage for officers and challenges, the key into the
    // boss data for Map_Boss, the level itself for the other maps.
    int mission;
    // Already the word from LocalGameResult, not the number.
    Text result;
    Text plane;
    int seconds;
    // Used for versus battles alone, where it puts 真人- or AI- before the result.
    bool hasOtherPlayers;
};

// The fallback itself is the target of FromText, so a name that leaves it untouched yields the
// fallback.
template <class Enum>
Enum Read(const Text& name, Enum otherwise) {
    FromText(TypeOf<Enum>(), &otherwise, name);
    return otherwise;
}

// The subject goes into the name of the event and the stage into its value: 幽灵博士 with 3波 adds a 3波
// to 任务关卡-幽灵博士战斗次数.
void Count(const Text& what, const Text& value) {
    GameAnalysis::OnCustomEvent("任务关卡-" + what + "战斗次数", value);
}

/// The results of a stage, and how long they took.
void TellResult(const Text& what, const Text& stage, const Text& result, int seconds) {
    // Both parameters begin with the stage, which keeps the stages of one event apart: 3级 gives
    // "3级,胜率" and "3级,耗时".
    GameAnalysis::OnEvent("任务关卡-" + what + "胜率",
                          Json::Object{{stage + ",胜率", result}, {stage + ",耗时", seconds}}, false);
}

// Without an activity only the number of battles is counted. With one, the stage, result and
// duration go to the events of that activity instead. The three events about planes and medals
// follow in both cases.
void TellVersus(const Battle& battle, const Text& players) {
    const Text mode = "联机对战-" + players;
    const Text result = (battle.hasOtherPlayers ? "真人-" : "AI-") + battle.result;
    if (battle.act == ActMode::None) {
        GameAnalysis::OnCustomEvent(mode + "次数", 1);
    } else {
        const Text stage = ToText(battle.mission) + "胜场", name = GAHelper::GetActModeName(battle.act);
        TellResult(name, stage, result, battle.seconds);
        Count("级别挑战赛", name + "-" + stage);
    }
    // The medals are read from the profile now, so it matters whether those of this battle were
    // added before the call.
    const Text medals = "勋章[" + GameAnalysis::PointInterval(UserProfile::Inst()->Medal()) + "]";
    GameAnalysis::OnCustomEventWithKey(mode + "飞机使用频次", medals, battle.plane, false);
    GameAnalysis::OnCustomEventWithKey(mode + "飞机的胜率", battle.plane, result, false);
    GameAnalysis::OnCustomEventWithKey(mode + "各勋章区间胜率", medals, result, false);
}

/// All waves but the last one were won.
void TellWaves(const Battle& battle) {
    // The number of waves is not part of the battle but comes from the manager, so this has to run
    // while the manager still holds the values of this battle.
    const int waves = FightStatusDataMgr::Inst()->MaxWave;
    const bool isLast = waves == CfgDataCollection::GetDrGhostMissionCfgData().MaxWave();
    Json::Object results;
    // If 3 waves were reached and more are configured, waves 1 and 2 are won and wave 3 is lost,
    // whatever the result of the battle says. If 3 is the configured maximum, wave 3 takes that
    // result.
    for (int wave = 1; wave <= waves; ++wave)
        results.push_back({ToText(wave) + "波,胜率", wave < waves ? "胜利"
                                                     : isLast     ? battle.result
                                                                  : "失败"});
    Count("幽灵博士", ToText(waves) + "波");
    GameAnalysis::OnEvent("任务关卡-幽灵博士胜率", results, false);
}

// The mission is the number of the stage as it stands: 2 becomes 2阶段.
void TellOfficer(const Battle& battle) {
    const Text name = GAHelper::GetGameModeName(battle.mode), stage = ToText(battle.mission) + "阶段";
    Count(name, stage);
    TellResult(name, stage, battle.result, battle.seconds);
}

void TellMission(const Battle& battle) {
    const bool isBoss = battle.mode == GameMode::Map_Boss;
    // A boss that the data doesn't have is still reported, with the mission number as its level.
    const auto* boss = isBoss ? Map_BossDataMgr::Inst()->GetBossData(battle.mission) : nullptr;
    const Text level = ToText(boss ? boss->displayLev : battle.mission) + "级";
    const Text name = isBoss ? GAHelper::GetBossName(battle.mission) : GAHelper::GetGameModeName(battle.mode);
    Count(name, level);
    // Levels are grouped by CalcInterval with a step of 10, so that planes are compared over a
    // range of levels and not for each one. Bosses are left out of this comparison.
    if (!isBoss)
        GameAnalysis::OnCustomEventWithKey("任务关卡-各级别飞机使用频次",
                                           "关卡级别[" + GameAnalysis::CalcInterval(battle.mission, 10) + "]",
                                           battle.plane, false);
    TellResult(name, level, battle.result, battle.seconds);
}

/// Absent for modes whose gold is not reported.
Text GoldSource(GameMode mode, int missionId) {
    switch (mode) {
        case GameMode::PHOTON_VER_1V1:
            return "联机对战_1V1";
        case GameMode::PHOTON_VER_2V2:
            return "联机对战_2V2";
        case GameMode::PHOTON_VER_4V4:
            return "联机对战_4V4";
        case GameMode::Map_Boss:
            return "BOSS_" + GAHelper::GetBossName(missionId);
        default:
            // A mode that has no facts, or whose facts don't ask for gold to be reported, gets the
            // empty text, which Reward_BattleFinish takes as a reason to stay silent.
            const MissionFacts* mission = MissionFacts::Find(mode);
            return mission && mission->reportsGold ? "地图小关卡_" + GAHelper::GetGameModeName(mode) : Text();
    }
}

}  // namespace

// Any number other than 1 and -1 counts as a draw.
Text GameAnalysis::LocalGameResult(int gameResult) {
    return gameResult == 1 ? "胜利" : gameResult == -1 ? "失败" : "平局";
}

void GameAnalysis::GA_UpdateLeague(int league) {
    OnCustomEvent("进入联赛", GAHelper::GetMilitaryRank(league));
}

void GameAnalysis::Reward_BattleFinish(int gold, GameMode mode, int missionId) {
    const Text source = GoldSource(mode, missionId);
    if (gold > 0 && !source.IsNone()) CollectGenRewardEventByTypeAndAmount(CostType::gold, gold, source);
}

void GameAnalysis::GA_BattleFinish(const Text& gameMode, const Text& actMode, int missionId, bool,
                                   int gameResult, const Text& planeCode, int gameTime,
                                   bool hasAnyOtherRealPlayer) {
    const Battle battle{Read(gameMode, GameMode::Null), Read(actMode, ActMode::None),      missionId,
                        LocalGameResult(gameResult),    GAHelper::GetPlaneName(planeCode), gameTime,
                        hasAnyOtherRealPlayer};
    switch (battle.mode) {
        case GameMode::PHOTON_VER_1V1:
            return TellVersus(battle, "1V1");
        case GameMode::PHOTON_VER_2V2:
            return TellVersus(battle, "2V2");
        case GameMode::PHOTON_VER_4V4:
            return TellVersus(battle, "4V4");
        case GameMode::DrGhost:
            return TellWaves(battle);
        case GameMode::ColSato:
        case GameMode::LtGenVictor:
            return TellOfficer(battle);
        case GameMode::CLG_SC:
        case GameMode::CLG_BB:
        case GameMode::CLG_SDW:
            // These missions count from zero, unlike those of the officers, so mission 0 is
            // reported as 1阶段. Only result and duration are told, without a count of battles.
            return TellResult(GAHelper::GetGameModeName(battle.mode), ToText(missionId + 1) + "阶段",
                              battle.result, gameTime);
        default:
            // The test is on the text and not on the enum, so a mode named Map_ that has no case
            // above, Map_Boss among them, is reported as a mission. Other modes report nothing.
            if (gameMode.Str().starts_with("Map_")) TellMission(battle);
    }
}

}  // namespace GA
