/*
 * Shows how full the score chest is and counts the points up when they have grown since the last
 * refresh. RefreshUIScoreChest compares the score with the one it kept, then either starts a tween
 * or sets the value directly; both ways end in ShowScore. Other cards ask MustBeReceivedFirst
 * before they hand out points.
 */
#include "game/tasks/pages/UGUITask_ScoreChest.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

constexpr float CountingTime = 1;

const ScoreChestProfile& ScoreChests() { return ProfileMgr::ScoreChestProfile(); }

}  // namespace

// Shows the tip as a side effect, so it belongs in answers to a tap and not in a regular refresh.
bool UGUITask_ScoreChest::MustBeReceivedFirst() {
    const bool isFull = ScoreChests().CanReceive();
    if (isFull)
        TipsMar::Create(LanguageManager::GetValue(
            "ReceiveScoreChestFirst", LocalizeUtils::GetScoreChestName(ScoreChests().Chest().id)));
    return isFull;
}

void UGUITask_ScoreChest::RefreshUIScoreChest() {
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp
    // requires. A score of 120 with a target of 100 becomes 100.
    const int score = std::clamp(ScoreChests().CurrentScore(), 0, std::max(ScoreChests().TargetScore(), 0));
    // An earlier count would go on writing its own numbers over the new ones.
    if (_count) _count->Kill();
    // The first refresh has nothing to count from, and a drop, such as from 100 to 20, is shown at
    // once.
    if (_inited && _lastScore < score)
        _count = Tween::Between(this, _lastScore, score, [this](int now) { ShowScore(now); }, CountingTime);
    else
        ShowScore(score);
    // Holds the final score even while the count runs, so another refresh with the same score ends
    // the count and shows the result.
    _lastScore = score;
    _inited = true;

    const int chest = ScoreChests().Chest().id;
    Tip = LanguageManager::GetValue("DailyTaskIntro");
    ChestName = LocalizeUtils::GetScoreChestName(chest);
    League = CfgDataCollection::GetRankEtcCfgData().GetRank(UserProfile::Inst()->Medal());
    ReceiveTip = LanguageManager::GetValue("ReceiveChest");
    CanReceive = ScoreChests().CanReceive();
    ChestIcon = UIDataUtils::GetChestIcon(chest);
}

void UGUITask_ScoreChest::ShowScore(int score) {
    const int target = ScoreChests().TargetScore();
    ProgressTxt = Format("{0}/{1}", score, target);
    // Without a positive target the bar is empty, which also avoids a division by zero.
    Progress = target > 0 ? static_cast<float>(score) / static_cast<float>(target) : 0;
}

void UGUITask_ScoreChest::OnTapReceive() {
    if (ScoreChests().CanReceive()) PageHepler::Workflow_ReceiveScoreChest({});
}

void UGUITask_ScoreChest::OnTapScoreChest() {
    PageHepler::CallChestBubble(ScoreChests().Chest().id, Direction::Bottom);
}
