#include "game/battle/missions/FightStatusDataMgr.h"

#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "game/analytics/GameAnalysis.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/Constant.h"
#include "game/common/DataUtil.h"
#include "game/common/SGData.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/TeamPvpBonusRecordMgr.h"

using namespace engine;

namespace {

int Int(const Json& values, std::string_view key) { return DataUtil::TryGetInt(values, key, 0); }

GameResult ResultOf(int outcome) {
    if (outcome == 1) return GameResult::Win;
    return outcome == -1 ? GameResult::Lose : GameResult::Planish;
}

/// The event whose chest has grown by a victory, if any.
const EventStages* GrowingChest(const Json& status) {
    const auto read = [&status](auto value, const char* key) {
        FromText(TypeOf<decltype(value)>(), &value, status[key].ToText());
        return value;
    };
    const auto actMode = read(ActMode::None, "ActMode");
    const auto mode = read(GameMode::Null, "GameMode");
    if (actMode != ActMode::None) return &ProfileMgr::CommonPayActivityProfile().GetActModeRecord(actMode);
    if (GameModeHelper::IsCLGMode(mode)) return &ProfileMgr::LimitedTimeActivityProfile().GetRecord(mode);
    return mode == GameMode::LtGenVictor ? &ProfileMgr::GM_LtGenVictorProfile() : nullptr;
}

/// Counts all planes of a battle, even if the first one reaches the day's limit.
int CalcTeamChestContributeScore(int kills) {
    const auto* room = Photon::GameRoomMgr::Inst();
    const auto* rules = TeamPvpBonusDataMgr::Inst();
    auto* record = TeamPvpBonusRecordMgr::Inst();
    const bool isOpen = room->IsPVPOrCLGMode() && !room->IsFriendlyBattle &&
                        record->IsPlayerCanParticipate() && rules->IsOpening();
    if (!isOpen || kills < 1 || record->GetKillsThisDay() >= rules->KillsLimitPerDay()) return 0;
    record->AddKillsThisDay(kills);
    return kills;
}

std::vector<Text> OpenPlanes() { return PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndOwnedPlane(); }

void Analyse(const Json& status, int gold, int outcome) {
    const EnumValue* mode = EnumInfo::Of(typeid(GameMode))->FindName(status["GameMode"].ToText());
    if (gold > 0 && mode)
        GA::GameAnalysis::Reward_BattleFinish(gold, static_cast<GameMode>(mode->value),
                                              Int(status, "MissionID"));
    GA::GameAnalysis::GA_BattleFinish(status, outcome);
}

}  // namespace

void FightStatusDataMgr::AnalyseGameResult(const Json& result) {
    const std::vector<Text> before = OpenPlanes();
    const Json& status = result["@RawParam"];
    ReadRewards(result);
    if (GameResult == GameResult::Win) ReadChestUpgrade(status);
    UserProfile::Inst()->SetExp(UserProfile::Inst()->Exp() + RewardExp);
    if (RewardMedal != 0) ApplyMedals();
    *_newPlanes = OpenPlanes();
    std::erase_if(*_newPlanes, [&](const Text& plane) { return std::ranges::count(before, plane) > 0; });
    if (!_newPlanes->empty()) ProfileMgr::LocalUserProfile().AddNewUnlockPlane(*_newPlanes);
    Analyse(status, RewardGold, Int(result, "#Win"));
}

void FightStatusDataMgr::ReadRewards(const Json& result) {
    GameResult = ResultOf(Int(result, "#Win"));
    TeammateScore = Int(result, "#TeammateScore");
    OpponentScore = Int(result, "#OpponentScore");
    RewardGold = Int(result, "gold");
    VictoryGold = Int(result, "vicGold");
    VipGold = Int(result, "vipGold");
    RewardDiamond = Int(result, "diamond");
    RewardExp = Int(result, "exp");
    LevelUpCnt = Int(result, "#LevelUp");
    RewardMedal = Int(result, "#Medal");
    RewardChestId = Int(result, "#Box");
    Reputation = Int(result, "#Rep");
    MaxWave = Int(result, "#Wave");
    IsChestUpgrade = false;
    TeamChestContributeScore = CalcTeamChestContributeScore(Int(result, "#KillPlaneCnt"));
}

/// General Victor's chest has already counted this victory. Chests of battles against others grow with the
/// server's answer.
void FightStatusDataMgr::ReadChestUpgrade(const Json& status) {
    const EventStages* event = GrowingChest(status);
    if (!event) return;
    const bool isCounted = event == &ProfileMgr::GM_LtGenVictorProfile();
    const int level = isCounted ? std::clamp(event->Stage() - 1, 0, event->MaxStage() - 1) : event->Stage();
    const ModeChestCfgContent more =
        CfgDataCollection::GetModeChestRewardCfgData().GetChestUpgradeRewardDiff(event->GetBoxId(), level);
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
    SGData::Put(Constant::Mark_LeagueUpdate, ToText(before) + "/" + ToText(now), SGData::DataScope::Game);
    GA::GameAnalysis::GA_UpdateLeague(now);
}
