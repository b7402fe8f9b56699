/*
 * Turns the record of the team's kills and the rules of the contest into properties that a page
 * can bind to. UpdateTeamChest renews the record, derives the state and its message, and then lets
 * ShowLevel split the kills into a level and the progress within it. Nothing here repeats by
 * itself: the values are as old as the last call.
 */
#include "game/social/pages/TeamChestModel.h"

#include "engine/data/Format.h"
#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

TeamPvpBonusDataMgr& Rules() { return *TeamPvpBonusDataMgr::Inst(); }

TeamChestModel::State StateIn(int activity) {
    using enum TeamChestModel::State;
    // The order decides: a chest that can be received wins over whatever the contest is doing, and
    // the two last questions matter only while it is open.
    if (TeamPvpBonusRecordMgr::Inst()->IsPlayerCanReceive()) return Ready;
    if (activity != TeamPvpBonusDataMgr::State_Open)
        return activity == TeamPvpBonusDataMgr::State_Close ? Over : NoContest;
    if (!TeamPvpBonusRecordMgr::Inst()->IsPlayerCanParticipate()) return NextWeek;
    return TeamPvpBonusRecordMgr::Inst()->HasTeamPvpBonus() ? OldChest : Growing;
}

}  // namespace

void TeamChestModel::UpdateTeamChest() {
    TeamPvpBonusRecordMgr::Inst()->Renew();
    int activity = 0, secondsLeft = 0;
    Rules().CheckActivityState(activity, secondsLeft);
    TeamChestState = StateIn(activity);
    TeamChestLeftTime = TimeFormatter::FormatTime(secondsLeft);
    // The state's number is part of the text's key, so Growing reads "TeamChestMessage_2".
    // Reordering the enum would mix up the messages.
    TeamChestMessage = LanguageManager::GetValue(Format("TeamChestMessage_{0}", TeamChestState.Value),
                                                 TeamChestLeftTime.Value);
    ShowLevel(TeamPvpBonusRecordMgr::Inst()->GetValidTotalKills());
}

void TeamChestModel::ShowLevel(int kills) {
    const int level = Rules().GetBonusLevel(kills), highest = Rules().MaxLevel();
    TeamChestCurLevel = level;
    TeamChestStage = Format("{0}/{1}", level, highest);
    // At the highest level the bar is full and no further level is asked for. Below it the count
    // starts from the level's own minimum: if a level began at 50 kills and took 30 more, 60 kills
    // would show "10/30".
    TeamChestProgress = level < highest ? Rules().CalcBonusLevelProgress(kills) : 1;
    TeamChestProgressStr = level < highest ? Format("{0}/{1}", kills - Rules().GetMinKills(level),
                                                    Rules().GetLevelUpNeedKills(level))
                                           : LanguageManager::GetValue("MaxLevel");
    TeamChestNextGold = Rules().GetNextLevelGold(level);
    TeamChestNextChip = Rules().GetNextLevelChip(level);
}

void TeamChestModel::OnTapTeamChest() { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Chest"); }
