/*
 * Works out what waits behind the hangar's buttons by joining the game's records with what
 * LocalUserProfile notes as already seen. The manager keeps no results of its own, so an answer
 * holds for the moment of the call and callers have to ask again after a change. In the sums a
 * condition that is true counts as 1.
 */
#include "game/hangar/pages/MainUIHintMgr.h"

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"

using namespace engine;

namespace {
const LocalUserProfile& Seen() { return *LocalUserProfile::Inst(); }
}  // namespace

std::vector<Text> MainUIHintMgr::GetNewPlanes(PlaneCategory category) const {
    std::vector<Text> planes;
    // Callers such as the main page ask for each category that has a tab. Those above S get an
    // empty list, and so a count of 0.
    if (category > PlaneCategory::S) return planes;
    for (const PlaneEtcInfo* plane : PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndDontOwnedPlane())
        if (plane->Category == category && !Han::Inst()->GetSeenUnlockPlanes().Contains(plane->ID))
            planes.push_back(plane->ID);
    return planes;
}

bool MainUIHintMgr::CurPlaneTechCanUpdate(const Text& planeCode) const {
    // Ownership comes first: a plane that is not owned gives false, whatever its technologies are.
    return PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode) &&
           TechRecordMgr::Inst()->HasTechToUpgradeDirect(planeCode);
}
int MainUIHintMgr::GetBpHintNum() const { return PlaneLevelRecordMgr::Inst()->GetCanUpgradePlaneNum(); }
int MainUIHintMgr::LabInstallHint(const Text& planeCode) const {
    // LabHint only asks whether this number is above 0, while other callers can show it as a
    // count.
    return EquipRecordMgr::Inst()->HasUnusedEquipmentForPlane(planeCode);
}
// The plane is ignored, so the answer is the same for all planes. A full storage ends the hint
// even if the resources would be enough.
bool MainUIHintMgr::LabCreateHint(const Text&) const {
    const EquipRecordMgr& equipment = *EquipRecordMgr::Inst();
    return !equipment.IsStorageFull() && equipment.EnoughResToCreateEquipment() != EquipmentType::none;
}
bool MainUIHintMgr::UnlockLabHint() const { return Seen().IsNewUnlockLab(); }

int MainUIHintMgr::GetMapBuildingNewFreshNum() const {
    return MapBuildingRecordMgr::Inst()->GetNotAttackedBuildingNum();
}
int MainUIHintMgr::GetPvpHintNum() const {
    // Each kind adds 1 while it is open and not looked at, so the result is 0 to 2. With both open
    // and only 1v1 looked at, it is 1.
    return (GameFuncMgr::IsPvp1Opened() && !Seen().IsChecked1v1()) +
           (GameFuncMgr::IsPvp2Opened() && !Seen().IsChecked2v2());
}
int MainUIHintMgr::CheckChatRoomHint() const {
    if (!GameFuncMgr::IsSocialOpened()) return 0;
    // This stands before the check for a team, so that players without one are led to the page
    // too.
    if (!Seen().IsCheckedTeamChatPage()) return 1;
    // From here on the counts concern the player's own team; without one there is nothing to add
    // up.
    if (!UserProfile::Inst()->InTeam()) return 0;
    const TeamProfile& team = ProfileMgr::TeamProfile();
    const TeamPvpBonusRecordMgr& chest = *TeamPvpBonusRecordMgr::Inst();
    // Only members who may edit the team can answer requests, so for others they count as 0.
    const int requests =
        team.CanEditTeam(UserProfile::Inst()->id) ? static_cast<int>(team.PendingList.size()) : 0;
    // The chest is news once a week at most: looking at the page ends it until the next week.
    const bool isNewChest = !Seen().CheckedTeamChatPageThisWeek() &&
                            TeamPvpBonusDataMgr::Inst()->IsOpening() && chest.IsPlayerCanParticipate();
    // With 4 unread messages, 1 invitation, 2 requests and a new chest, and nothing to receive,
    // the sum is 8.
    return AVChatManager::InstAC()->TeamUnreadMsgCount() +
           AVChatMessageHandler::Inst()->CountNewInvitations() + requests +
           team.GetCanReceiveTeamGiftCount() + chest.IsPlayerCanReceive() + isNewChest;
}
bool MainUIHintMgr::LegendMedalHint() const {
    return MedalRecordMgr::Inst()->IsGeneralMedalOpen() && Seen().GeneralMedalOpen();
}
bool MainUIHintMgr::LeaderboardHint() const {
    return ProfileMgr::TeamProfile().HasSeasonReward(UserProfile::Inst()->id);
}
bool MainUIHintMgr::HasNewWeaponOnSaleMsg() const {
    return !Seen().CheckedWeaponOnSaleMsg() && WeaponDiscountRecordMgr::Inst()->HasDiscountWeapon();
}
bool MainUIHintMgr::QuestionnaireHint() const {
    const GameEtcCfgMgr& config = *GameEtcCfgMgr::Inst();
    // Reaching the level exactly is enough. The key ends the hint by being there; its value isn't
    // read.
    return config.QuestionnaireVisible && UserProfile::Inst()->Level() >= config.QuestionnaireLevel &&
           !Seen().Prefs.HasKey("QuestionnaireHint");
}
bool MainUIHintMgr::MonthlyHint() const { return Seen().IsMonthlyHintShown(); }
bool MainUIHintMgr::IAPPackHint() const { return Seen().IsIAPPackHintShown(); }
void MainUIHintMgr::SetIAPPackHint(bool isShown) { LocalUserProfile::Inst()->SetIsIAPPackHintShown(isShown); }
