#include "game/activities/pages/OfficerPage.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/pages/BattleActStageRwdBubble.h"
#include "game/activities/pages/PopPage_BattleActInfo.h"
#include "game/basemap/UGUIMapController.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/settings/LanguageManager.h"
#include "game/settings/LocalizeUtils.h"
#include "game/settings/UIDataUtils.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void OfficerPage::OnCreate() {
    const Text event = profile->EventName();
    Title = LanguageManager::GetValue("BATitle_" + event);
    Des = LanguageManager::GetValue("BADes_" + event);
    TopIcon = UIDataUtils::GetMapActTopIconByGameMode(event);
    StageRwdList.OnItemSelect.Add({this, &OfficerPage::OpenReward});
}

void OfficerPage::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    Listen(MessengerName::MSG_UserProfileUpdate, &OfficerPage::Refresh);
    Listen(MessengerName::MSG_ConfirmChoosePlane, &OfficerPage::Refresh);
    Refresh();
    StartRoutine(CountDown());
}

void OfficerPage::OnFinishBringIn() {
    if (StageRwdModel* reward = FindWaitingReward())
        OpenReward(reward);
    else
        RemindOfPlane();
}

bool OfficerPage::IsOpen(int& restTime) const {
    return profile->Rules().CalcOpenStatus(TimeManager::InstAC()->ClientTrustyNowTime(), restTime) > 0;
}

Routine OfficerPage::CountDown() {
    for (int restTime = 0; IsOpen(restTime);) {
        LeftTime = LanguageManager::GetValue("EndsIn") + " " +
                   TimeFormatter::FormatTime(restTime, TimeFormatter::TimeUnitType::t1);
        co_await RealSeconds(1);
    }
    LeftTime = LanguageManager::GetValue("ActivityOver");
    Refresh();
}

void OfficerPage::Refresh() {
    int restTime = 0;
    State = CalcStatus(IsOpen(restTime));
    ShowStages();
    ShowPlane();
}

OfficerPage::Status OfficerPage::CalcStatus(bool isOpen) const {
    if (!isOpen) return profile->GetDeferringPeriod() > 0 && profile->HasLateReward() ? CanTake : Finished;
    return profile->IsJoined() ? StatusInPeriod() : CanJoin;
}

void OfficerPage::ShowStages() {
    const BattleActivityEtcRwdCfgData& rewards = CfgDataCollection::GetBattleActivityEtcRwdCfgData();
    const Text event = profile->EventName();
    const int last = std::max(profile->Rules().MaxStage(), 1);
    CurWin = std::min(profile->Stage(), last);
    MaxWin = last;
    Progress = static_cast<float>(CurWin) / static_cast<float>(last);
    ProgressStr = LanguageManager::GetValue("StageCompleted", int{CurWin}, last);
    int count = 0;
    for (const int stage : rewards.GetRewardStageList(event)) {
        const RewardContentItem& reward = *rewards.GetStageRewardDetail(event, stage);
        const auto look = UIDataUtils::GetBattleActivityStageRewardIcon(reward.k1, reward.k2);
        StageRwdModel* marker = UIBinding::UIBindingHelper::GetItem(count++, StageRwdList);
        marker->stage = stage;
        marker->PosRate = static_cast<float>(stage) / static_cast<float>(last);
        marker->Icon = look.icon;
        marker->IconScale = look.scale;
        marker->Amount = reward.amount;
        marker->State = static_cast<int>(profile->GetStageRewardStatus(stage));
    }
    StageRwdList.KeepFirst(count);
}

// ---- the plane

void OfficerPage::ShowPlane() {
    const OfficerMissionLevelData* next = profile->Missions().GetLevelData(profile->NextStage());
    const EnumValue* category =
        next ? EnumInfo::Of(typeid(PlaneCategory))->FindName(next->limitPlaneCat) : nullptr;
    targetCat = category ? static_cast<PlaneCategory>(category->value) : PlaneCategory::C;
    curChoosedPlane = UsablePlane();
    PlaneRequireTip = LanguageManager::GetValue("PlaneRequired", targetCat);
    PlaneName = curChoosedPlane.IsEmpty() ? LanguageManager::GetValue("NoPlaneChosen")
                                          : LocalizeUtils::GetPlaneName(curChoosedPlane);
    PlaneIcon = curChoosedPlane.IsEmpty() ? Text("") : UIDataUtils::GetPlaneTexturePath(curChoosedPlane);
}

/// The one that he has chosen. He borrows planes only as long as he has none of the category.
Text OfficerPage::UsablePlane() const {
    const Text stored = StoredPlane(targetCat);
    if (stored.IsEmpty() || PlaneRecordMgr::Inst()->IsPlaneOwned(stored)) return stored;
    const bool ownsOne = std::ranges::any_of(
        PlaneRecordMgr::Inst()->GetOwnedPlanes(),
        [this](const Text& plane) { return PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane) == targetCat; });
    return ownsOne ? Text("") : stored;
}

/// Only once; then he knows where to find it.
void OfficerPage::RemindOfPlane() {
    if (State != CanFight || !curChoosedPlane.IsEmpty() || std::exchange(remindChoosePlane, true)) return;
    CallLater({this, &OfficerPage::OnTapChoosePlane}, 0.5f);
}

void OfficerPage::OnTapChoosePlane() {
    if (State != CanFight) return;
    PageMgr::ShowPopPage("PopPage_ChoosePlane", {{"mode", profile->EventName()},
                                                 {"cat", targetCat},
                                                 {"from", Text(PageName())},
                                                 {"plane", curChoosedPlane}});
}

// ---- rewards

StageRwdModel* OfficerPage::FindWaitingReward() const {
    for (int i = 0; i < StageRwdList.Count(); ++i)
        if (StageRwdList.GetItem(i)->State == static_cast<int>(StageRewardStatus::Achieved))
            return StageRwdList.GetItem(i);
    return nullptr;
}

void OfficerPage::OpenReward(UIBinding::ItemContext* item) {
    const auto* marker = static_cast<StageRwdModel*>(item);
    if (!marker || !progressTran) return;
    const auto corners = progressTran->WorldCorners();
    const Vector3 left = (corners[0] + corners[1]) / 2, right = (corners[2] + corners[3]) / 2;
    const Vector3 place = left + (right - left) * marker->PosRate;
    const Vector2 size(100, progressTran->Size().y + 60);
    if (marker->State != static_cast<int>(StageRewardStatus::Received))
        PageMgr::ShowPopPage<BattleActStageRwdBubble>(place, size, profile->Mode(), marker->stage,
                                                      FindWaitingReward() != nullptr);
    StageRwdList.SelectedItem = nullptr;  // so that it can be tapped again
}

// ---- taps

void OfficerPage::OnTapInfo() { PageMgr::ShowPopPage<PopPage_BattleActInfo>(profile->EventName()); }

void OfficerPage::OnTapJoin() {
    if (State == CanJoin) profile->Join();
}

void OfficerPage::OnTapAttack() {
    if (State != CanFight) return;
    if (StageRwdModel* reward = FindWaitingReward()) return OpenReward(reward);
    if (curChoosedPlane.IsEmpty()) return TipsMar::Create("ChoosePlaneFirst");
    // The map shows this place again when he comes back.
    if (UGUIMapController::Exist()) UGUIMapController::Inst()->FocusMissionBuilding(Building());
    UserProfile::TakeSnapshot();
    TutorialMgr::Inst()->StopWork();
    GameSetupParam battle(profile->Mode());
    battle.MissionID = profile->NextStage();
    battle.TerrainName =
        profile->Missions().GetTerrain(battle.MissionID, ProfileMgr::ActivityModeProfile().RandomSeed());
    battle.SetPlane(curChoosedPlane);
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(battle);
}
