/*
 * Reports what the player does apart from fighting and paying: steps of the tutorial, taps, chests
 * opened early and activities joined. Most methods just send one event under a fixed name. Those
 * that count participants go through CountParticipant, which keeps the last period reported in the
 * local player's preferences, so that joining again in the same period doesn't count twice.
 */
#include "engine/reflect/TextConversion.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/analytics/GAHelper.h"
#include "game/analytics/GameAnalysis.h"
#include "game/analytics/StatisticsFile.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace GA {
namespace {

constexpr const char* Participants = "游戏参与人数统计";

/// The open period of an officer's event in this week; absent when it is closed.
Text OpenPeriod(const WeeklyEventCfgData& event) {
    const TimeManager& clock = *TimeManager::InstAC();
    int restTime = 0;
    const int period = event.CalcOpenStatus(clock.ClientTrustyNowTime(), restTime);
    // The week is part of the text because the number of the period alone would be the same again
    // in another week, and its participants would be missed.
    return period < 1 ? Text() : clock.ClientWeekFirstDay().ToText("yyyy-MM-dd") + "_" + ToText(period);
}

}  // namespace

void GameAnalysis::GA_TutorialStep(const Text& step, const Json& value) {
    OnCustomEventWithKey("新手教程", step, value, false);
    // One call writes both rows, so the time between them says nothing about how long the step
    // took.
    StatisticsFile::Write("mission begin", step);
    StatisticsFile::Write("mission completed", step);
}

void GameAnalysis::GA_TapTutorial() { OnCustomEvent("点击教程", 1); }
void GameAnalysis::GA_TapVideoAd() { OnCustomEvent("点击免费视频广告", 1); }
void GameAnalysis::GA_TapPointWallAd() { OnCustomEvent("点击积分墙广告", 1); }
void GameAnalysis::GA_SharePlane() { OnCustomEvent("点击分享", 1); }
void GameAnalysis::GA_DonationRequest(const Text& planeCode) {
    OnCustomEvent("请求蓝图", GAHelper::GetPlaneName(planeCode));
}
void GameAnalysis::GA_ImmediatelyOpenChestByDiamond() { OnCustomEvent("提前开启战斗宝箱", "用钻石"); }
void GameAnalysis::GA_ImmediatelyOpenChestByKey() { OnCustomEvent("提前开启战斗宝箱", "用钥匙"); }

void GameAnalysis::GA_AttackDrGhost() {
    // The participant counts once a day, the attack below on every call.
    CountParticipant("GA_AttackDrGhost", TimeManager::InstAC()->ClientToday(), "幽灵博士参与人数");
    OnCustomEventWithKey(Participants, "幽灵博士参与次数", 1, false);
}

void GameAnalysis::GA_JoinColSato() {
    CountParticipant("GA_JoinColSato", OpenPeriod(CfgDataCollection::GetColSatoCfgData()),
                     "萨托上校参与人数");
}

void GameAnalysis::GA_JoinLtGenVictor() {
    CountParticipant("GA_JoinLtGenVictor", OpenPeriod(CfgDataCollection::GetLtGenVictorCfgData()),
                     "维克多中将参与人数");
}

void GameAnalysis::CountParticipant(const Text& key, const Text& period, const Text& activity) {
    const PrefsWithKeyWrapper& preferences = ProfileMgr::LocalUserProfile().Prefs;
    // Only the latest period is kept under the key. An empty one means a closed event and leaves
    // the stored text as it is.
    if (period.IsNone() || preferences.GetString(key) == period) return;
    preferences.SetString(key, period);
    OnCustomEventWithKey(Participants, activity, 1, false);
}

}  // namespace GA
