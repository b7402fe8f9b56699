/*
 * Works out what the hangar's marks have to show, where 0 stands for nothing. The Count methods
 * ask MainUIHintMgr and the player's profiles, while the Refresh methods react to the reason for a
 * refresh, such as a click or a new level. Those that change state which Count reads do so before
 * they pass the call on to BadgeMark. Mark_NewActivity differs: it switches a bubble on and off
 * instead of counting.
 */
#include "game/hangar/pages/HintMarks.h"

#include "engine/scene/Instantiate.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/MainUIHintMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/offers/GiftNews.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"

using namespace engine;
using UIMark::RefreshType;

namespace {

const MainUIHintMgr& Hints() { return *MainUIHintMgr::Inst(); }
Text CurrentPlane() { return PlaneRecordMgr::Inst()->CurrentPlane(); }
// The page's template must be there as well as the feature being open; otherwise the laboratory's
// marks below count nothing.
bool HasLab() { return GameFuncMgr::IsLabOpened() && Loader::UITemplateLoader("PopPage_EquipmentPage"); }
bool HasLabNews() { return HasLab() && (Hints().UnlockLabHint() || Hints().LabHint(CurrentPlane())); }

}  // namespace

// Joins its conditions with ||, so it gives at most 1: three blueprint hints make 3 in
// Mark_Blueprint but 1 here.
int Mark_Alteration::Count() {
    return Hints().CurPlaneTechCanUpdate(CurrentPlane()) || Hints().GetBpHintNum() > 0 || HasLabNews();
}

int Mark_Tech::Count() { return Hints().CurPlaneTechCanUpdate(CurrentPlane()); }
int Mark_Blueprint::Count() { return Hints().GetBpHintNum(); }
int Mark_Fight::Count() { return Hints().GetPvpHintNum(); }
int Mark_Map::Count() { return Hints().GetMapBuildingNewFreshNum(); }

void Mark_NewActivity::Create() {
    // Without a template _bubble stays null, which Refresh allows for.
    if (!bubbleTemplate) return;
    _bubble = Instantiate(bubbleTemplate->root, Object());
    _bubble->Need<Rectangle>()->SetAnchoredPosition(localPos);
    _bubble->SetActive(false);
}

void Mark_NewActivity::Refresh(RefreshType type) {
    LocalUserProfile& seen = *LocalUserProfile::Inst();
    // Without a plane of his the player doesn't get to the map.
    const bool isSeen =
        type == RefreshType::Click && PlaneRecordMgr::Inst()->IsPlaneOwned(Han::Inst()->CurrentPlaneCode());
    // Comes before the question in the next line, so that the click itself can hide the bubble.
    if (isSeen) seen.MarkAllNewOpenActivityStale();
    if (_bubble) _bubble->SetActive(seen.HasAnyNewOpenActivityGame());
}

void Mark_Equipment::Refresh(RefreshType type) {
    // Remembered through refreshes of other types until a click clears it.
    if (type == RefreshType::LevelUp) _isNewLevel = true;
    if (type == RefreshType::Click) {
        _isNewLevel = false;
        LocalUserProfile::Inst()->SetIsNewUnlockLab(false);
    }
    BadgeMark::Refresh(type);
}

int Mark_Equipment::Count() { return (_isNewLevel && HasLab()) || HasLabNews(); }
int Mark_CreateEquipment::Count() { return HasLab() && Hints().LabCreateHint(CurrentPlane()); }
int Mark_InstallEquipment::Count() {
    // The condition covers both checks, so Han::Inst() is reached only when a Han exists.
    return HasLab() && Han::Exist() ? Hints().LabInstallHint(Han::Inst()->CurrentPlaneCode()) : 0;
}

int Mark_BattleChest::Count() {
    const BattleChestProfile& chests = ProfileMgr::BattleChestProfile();
    const int ready = chests.CountReady();
    _isReady = ready > 0;
    // Ready chests go first. With 2 ready the mark shows 2; with none ready it shows 0 while one
    // counts down, and otherwise the number that wait, such as 3. _isReady keeps the two kinds of
    // number apart.
    return _isReady ? ready : chests.IsAnyOneCountingDown() ? 0 : chests.CountWaiting();
}

void Mark_Social::Refresh(RefreshType type) {
    if (type == RefreshType::Enable) {
        Listen(MessengerName::MSG_UpdateTeamMsg, &Mark_Social::OnTeamNews);
        Listen(MessengerName::MSG_TeamProfileUpdate, &Mark_Social::OnTeamNews);
    }
    BadgeMark::Refresh(type);
}

int Mark_Social::Count() { return Hints().CheckChatRoomHint(); }

int Mark_WeaponSale::Count() { return Hints().HasNewWeaponOnSaleMsg(); }

void Mark_Store::Refresh(RefreshType type) {
    // While the shop is closed a click doesn't use up the day, so the mark can still appear if the
    // shop opens later that day.
    if (type == RefreshType::Click && GameFuncMgr::IsShopOpened())
        LocalUserProfile::Inst()->SetStoreDay(TimeManager::InstAC()->ClientToday());
    // Mark_StoreGift broadcasts this when its gifts are seen, which may leave this mark without a
    // reason to show.
    if (type == RefreshType::Enable) Listen(MessengerName::MSG_MarkStoreGiftUpdate, &Mark_Store::OnGiftsSeen);
    BadgeMark::Refresh(type);
}

int Mark_Store::Count() {
    const bool isNewDay = LocalUserProfile::Inst()->StoreDay() != TimeManager::InstAC()->ClientToday();
    return GameFuncMgr::IsShopOpened() &&
           (isNewDay || ProfileMgr::MonthlyCardProfile().Statu() == CardStatus::CanReceive ||
            GiftNews::HasAny());
}

void Mark_StoreGift::Refresh(RefreshType type) {
    if (type == RefreshType::Click) {
        // Must come before the broadcast, so that listeners already find the gifts seen when they
        // count again.
        GiftNews::MarkSeen();
        Messenger::Broadcast(MessengerName::MSG_MarkStoreGiftUpdate);
    }
    BadgeMark::Refresh(type);
}

int Mark_StoreGift::Count() { return GiftNews::HasAny(); }

int Mark_FirstCharge::Count() { return FirstPurchaseGift::CanReceive(); }

void Mark_LegendMedal::Refresh(RefreshType type) {
    // Holds only until the next refresh: one of another type sets it to false, and the mark can
    // come back.
    _isSeen = type == RefreshType::Click;
    BadgeMark::Refresh(type);
}

int Mark_LegendMedal::Count() { return !_isSeen && Hints().LegendMedalHint(); }

int Mark_Leaderboard::Count() { return Hints().LeaderboardHint(); }

int Mark_DailyTaskAndAchievement::Count() {
    // Each type leaves out the other's part. With 3 tasks and 2 achievements, DailyTask gives 3,
    // Achievement 2, and any other type 5.
    return (showType == ShowType::Achievement ? 0 : CountTasks()) +
           (showType == ShowType::DailyTask ? 0 : ProfileMgr::AchievementProfile().GetWaitReceiveAchiCnt());
}

int Mark_DailyTaskAndAchievement::CountTasks() {
    const FreeChestProfile& gifts = ProfileMgr::FreeChestProfile();
    // The last two terms are conditions that add 0 or 1, so several free chests that wait still
    // count as one.
    return ProfileMgr::CommonTaskProfile().GetCanReceiveTaskCount() +
           ProfileMgr::ScoreChestProfile().CanReceive() +
           (PvpBonusPkgRecordMgr::Inst()->GetCurrentBonusState() == PvpBonusPkgState::WaitReceive) +
           (gifts.IsInFreeChestDay() && gifts.AnyChestCanReceive());
}
