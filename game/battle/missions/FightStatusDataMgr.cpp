/*
 * Turns the dictionary of a battle's result into the fields that the closing pages read, then
 * gives the player his experience and medals. The order in AnalyseGameResult matters: rewards are
 * read against the old level, the chest's growth needs the outcome, and new planes are found by
 * comparing with a list taken at the start. The object outlives a battle, so each field is set
 * anew or guarded by a flag.
 */
#include "game/battle/missions/FightStatusDataMgr.h"

#include "engine/core/FindOr.h"
#include "engine/reflect/TextConversion.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/analytics/GameAnalysis.h"
#include "game/battle/missions/BattleResult.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/GameModeHelper.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/TeamPvpBonusRecordMgr.h"

using namespace engine;

namespace {

GameResult ResultOf(std::optional<int> outcome) {
    // A missing outcome equals neither number and so counts as Planish, just like 0.
    if (outcome == 1) return GameResult::Win;
    return outcome == -1 ? GameResult::Lose : GameResult::Planish;
}

/// The event whose chest has grown by a victory, if any.
const EventStages* GrowingChest(const BattleStatus& status) {
    // Asked first, so a battle with an ActMode uses that record whatever its GameMode is.
    if (status.ActMode != ActMode::None)
        return &ProfileMgr::CommonPayActivityProfile().GetActModeRecord(status.ActMode);
    if (GameModeHelper::IsCLGMode(status.GameMode))
        return &ProfileMgr::LimitedTimeActivityProfile().GetRecord(status.GameMode);
    return status.GameMode == GameMode::LtGenVictor ? &ProfileMgr::GM_LtGenVictorProfile() : nullptr;
}

/// Counts all planes of a battle, even if the first one reaches the day's limit.
int CountForTeamChest(int kills, bool isFriendly) {
    const auto* rules = TeamPvpBonusDataMgr::Inst();
    auto* record = TeamPvpBonusRecordMgr::Inst();
    const bool isOpen = Photon::GameRoomMgr::Inst()->IsPVPOrCLGMode() && !isFriendly &&
                        record->IsPlayerCanParticipate() && rules->IsOpening();
    // Compares the kills before this battle: with a limit of 10 and 9 counted, 3 more are all
    // added and make 12; the next battle gives 0.
    if (!isOpen || kills < 1 || record->GetKillsThisDay() >= rules->KillsLimitPerDay()) return 0;
    record->AddKillsThisDay(kills);
    return kills;
}

void Analyse(const BattleStatus& status, int gold, int outcome) {
    // A result without a status has the mode Null; its gold is not reported, but the end of the
    // battle still is.
    if (gold > 0 && status.GameMode != GameMode::Null)
        GA::GameAnalysis::Reward_BattleFinish(gold, status.GameMode, status.MissionID);
    GA::GameAnalysis::GA_BattleFinish(ToText(status.GameMode), ToText(status.ActMode), status.MissionID,
                                      status.IsFriendly, outcome, status.Plane, status.FightTime,
                                      status.HasOtherPlayers.value_or(false));
}

}  // namespace

void FightStatusDataMgr::AnalyseGameResult(const Json& dictionary) {
    // Has to come before experience and medals change, or the comparison in NoteNewPlanes would
    // have no earlier state to start from.
    const std::vector<Text> before = PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndOwnedPlane();
    const auto result = ReadRecord<BattleResult>(dictionary);
    const BattleStatus status = result.Status.value_or(BattleStatus());
    ReadRewards(result);
    TeamChestContributeScore = CountForTeamChest(result.PlaneKills.value_or(0), status.IsFriendly);
    if (GameResult == GameResult::Win) ReadChestUpgrade(status);
    UserProfile::Inst()->SetExp(UserProfile::Inst()->Exp() + RewardExp);
    if (RewardMedal != 0) ApplyMedals();
    ProfileUtils::NoteNewPlanes(before);
    Analyse(status, RewardGold, result.Outcome.value_or(0));
}

void FightStatusDataMgr::ReadRewards(const BattleResult& result) {
    GameResult = ResultOf(result.Outcome);
    TeammateScore = result.TeammateScore.value_or(0);
    OpponentScore = result.OpponentScore.value_or(0);
    RewardGold = FindOr(result.Earned, CostType::gold, 0);
    VictoryGold = result.VictoryGold.value_or(0);
    VipGold = result.VipGold.value_or(0);
    RewardDiamond = FindOr(result.Earned, CostType::diamond, 0);
    // Looks at the level before this battle's experience is added. At the highest level the reward
    // is shown as 0 and none is given.
    const bool canRise = UserProfile::Inst()->Level() < ExpDataMgr::Inst()->MaxLevel();
    RewardExp = canRise ? result.Exp.value_or(0) : 0;
    LevelUpCnt = result.LevelUps.value_or(0);
    RewardMedal = result.Medals.value_or(0);
    RewardChestId = result.ChestId.value_or(0);
    Reputation = result.Reputation.value_or(0);
    MaxWave = result.Wave.value_or(0);
    // Needs LevelUpCnt, which is set above.
    ReadFinds(result);
    IsChestUpgrade = false;
    // The status says friendly though the room was not opened as such: the battle was turned
    // friendly on the way.
    IsCalledOff =
        result.Status && result.Status->IsFriendly && !Photon::GameRoomMgr::Inst()->IsFriendlyBattle;
    // IsCalledOff is true only with a status, so the check before && also guards this access.
    HadNoOtherSide = IsCalledOff && result.Status->FightTime == 0;
}

/// Another page tells of the diamonds for new levels.
void FightStatusDataMgr::ReadFinds(const BattleResult& result) {
    Finds.clear();
    const int forLevels = LevelUpCnt * CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd;
    for (const auto& [type, amount] : result.Earned) {
        // With 2 new levels at 10 diamonds each, 25 earned leave 5 to list, and 20 leave none.
        // RewardDiamond keeps the full 25.
        const int found = amount - (type == CostType::diamond ? forLevels : 0);
        if (type != CostType::gold && found > 0) Finds.push_back({type, found});
    }
}

/// General Victor's chest has already counted this victory. Chests of battles against others grow with the
/// server's answer.
void FightStatusDataMgr::ReadChestUpgrade(const BattleStatus& status) {
    const EventStages* event = GrowingChest(status);
    if (!event) return;
    const bool isCounted = event == &ProfileMgr::GM_LtGenVictorProfile();
    // The bool counts as 1 or 0: at stage 3, General Victor's gain is read for stage 2, the
    // others' for stage 3.
    const ModeChestCfgContent more = event->GetBoxGain(event->Stage() - isCounted);
    // The amounts of an earlier battle stay in place here, so they mean something only while
    // IsChestUpgrade is true.
    if (more.goldNum <= 0) return;
    IsChestUpgrade = true;
    ChestIncreaseGold = more.goldNum;
    ChestIncreaseChip = more.chipNum;
    ChestIncreaseBlueprint = more.blueprintNum;
}

/// Counts the medals, and lets the hangar show a new league.
void FightStatusDataMgr::ApplyMedals() const {
    MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    const int before = medals.GetMilitaryRank();
    medals.UpdateMedal(RewardMedal);
    const int now = medals.GetMilitaryRank();
    if (now == before) return;
    // Holds the old and the new rank, such as "3/4". Lost medals can lead here too, as any change
    // of rank counts.
    SGData::Put(Constant::Mark_LeagueUpdate, ToText(before) + "/" + ToText(now), SGData::DataScope::Game);
    GA::GameAnalysis::GA_UpdateLeague(now);
}
