#include "game/activities/pages/OfficerPage.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

PeriodStatus OfficerPage::CalcPeriod(double& timeTo) const {
    int restTime = 0;
    const int period =
        Record().Rules().CalcOpenStatus(TimeManager::InstAC()->ClientTrustyNowTime(), restTime);
    timeTo = restTime;
    return period > 0 ? PeriodStatus::Active : PeriodStatus::Empty;
}

EventPage::Status OfficerPage::CalcStatus(PeriodStatus period) const {
    if (period != PeriodStatus::Active)
        return Record().GetDeferringPeriod() > 0 && Record().HasLateReward() ? CanTake : Finished;
    return Record().IsJoined() ? StatusInPeriod() : CanJoin;
}

PlaneCategory OfficerPage::NeededPlanes() const {
    const OfficerMissionLevelData* next = Record().Missions().GetLevelData(Record().NextStage());
    PlaneCategory category = PlaneCategory::C;
    if (next) FromText(TypeOf<PlaneCategory>(), &category, next->limitPlaneCat);
    return category;
}

void OfficerPage::OnTapJoin() {
    if (State == CanJoin) Record().Join();
}

void OfficerPage::OnTapAttack() {
    if (!IsReadyToFight()) return;
    PrepareBattle();
    GameSetupParam battle(Mode());
    battle.MissionID = Record().NextStage();
    battle.TerrainName =
        Record().Missions().GetTerrain(battle.MissionID, ProfileMgr::ActivityModeProfile().RandomSeed());
    battle.SetPlane(ChosenPlane());
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(battle);
}
