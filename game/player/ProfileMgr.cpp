/*
 * Holds the player's records that have no manager and hands out references to them. A record of
 * its own lives in Find, one object for each type, and Part registers it with PlayerRecords on
 * first use so that it is emptied along with the others. Many functions return only a member of
 * such a record, either of OAProfile or of ActivityModeProfile, and these need no registration
 * because they are emptied with their owner. A few others pass on to singletons that look after
 * themselves.
 */
#include "game/player/ProfileMgr.h"

#include "engine/core/PerRun.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/operations/OAProfile.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/LocalSettings.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/PlayerRecord.h"
#include "game/player/ReputationProfile.h"
#include "game/player/SnapshotProfile.h"
#include "game/social/AvatarProfile.h"
#include "game/social/TeamProfile.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/VipProfile.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/store/offers/IAPFestivalGiftProfile.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/CommonTaskProfile.h"

namespace {

// Being a template, this has a separate static for each T. Its address serves as the finder that
// PlayerRecords::Add takes as a template argument, which is why it is a plain function without
// parameters.
template <class T>
T* Find() {
    static engine::PerRun<T> part;
    return &*part;
}

// Callers should come through here and not through Find, because only this registers the record.
template <class T>
T& Part() {
    // A function's static is initialized once, so the record is added to the list on the first
    // call and not again. PlayerRecords::Forget later assigns a new T() to the same object:
    // references handed out before stay valid but then show empty content. T must therefore be
    // default constructible and assignable.
    [[maybe_unused]] static const bool isKnown = PlayerRecords::Add<T, Find<T>>();
    return *Find<T>();
}

}  // namespace

// The leading :: is needed because inside ProfileMgr the plain name means this function and not
// the class.
BattleChestProfile& ProfileMgr::BattleChestProfile() { return Part<::BattleChestProfile>(); }
ScoreChestProfile& ProfileMgr::ScoreChestProfile() { return Part<::ScoreChestProfile>(); }
FreeChestProfile& ProfileMgr::FreeChestProfile() { return Part<::FreeChestProfile>(); }
CommonTaskProfile& ProfileMgr::CommonTaskProfile() { return Part<::CommonTaskProfile>(); }
// Returns a part of OAProfile, so the call also creates and registers the whole OAProfile if it
// was not in use yet.
SignInRewardProfile& ProfileMgr::SignInRewardProfile() { return OAProfile().SignIn; }
RegisterRewardProfile& ProfileMgr::RegisterRewardProfile() { return OAProfile().Register; }
AchievementProfile& ProfileMgr::AchievementProfile() { return Part<::AchievementProfile>(); }
BulletinProfile& ProfileMgr::BulletinProfile() { return OAProfile().Bulletin; }
ActivityModeProfile& ProfileMgr::ActivityModeProfile() { return Part<::ActivityModeProfile>(); }
OAProfile& ProfileMgr::OAProfile() { return Part<::OAProfile>(); }
DailyFestivalFightRwdProfile& ProfileMgr::DailyFestivalFightRwdProfile() { return OAProfile().DailyFight; }
SumFestivalFightRwdProfile& ProfileMgr::SumFestivalFightRwdProfile() { return OAProfile().SumFight; }
BigFightRwdProfile& ProfileMgr::BigFightRwdProfile() { return OAProfile().BigFight; }
DailyRechargeRwdProfile& ProfileMgr::DailyRechargeRwdProfile() { return OAProfile().DailyRecharge; }
SumRechargeRwdProfile& ProfileMgr::SumRechargeRwdProfile() { return OAProfile().SumRecharge; }
DailyConsumeRwdProfile& ProfileMgr::DailyConsumeRwdProfile() { return OAProfile().DailyConsume; }
SumConsumeRwdProfile& ProfileMgr::SumConsumeRwdProfile() { return OAProfile().SumConsume; }
FestivalLoginRwdProfile& ProfileMgr::FestivalLoginRwdProfile() { return OAProfile().FestivalLogin; }
DailyPeriodRwdProfile& ProfileMgr::DailyPeriodRwdProfile() { return OAProfile().DailyPeriod; }
DailyShareProfile& ProfileMgr::DailyShareRwdProfile() { return OAProfile().DailyShare; }
FestivalShareProfile& ProfileMgr::FestivalShareRwdProfile() { return OAProfile().FestivalShare; }
FestivalExchangeProfile& ProfileMgr::FestivalExchangeProfile() { return OAProfile().FestivalExchange; }
FundationProfile& ProfileMgr::FundationProfile() { return OAProfile().Fundation; }
GiftCodeExchangeProfile& ProfileMgr::GiftCodeExchangeProfile() { return OAProfile().GiftCode; }
GameEtcProfile& ProfileMgr::GameEtcProfile() { return Part<::GameEtcProfile>(); }
// The same pattern with ActivityModeProfile as the owner: importing or forgetting that record
// changes this part too.
GM_DrGhostProfile& ProfileMgr::GM_DrGhostProfile() { return ActivityModeProfile().DrGhost; }
GM_ColSatoProfile& ProfileMgr::GM_ColSatoProfile() { return ActivityModeProfile().ColSato; }
GM_LtGenVictorProfile& ProfileMgr::GM_LtGenVictorProfile() { return ActivityModeProfile().LtGenVictor; }
LimitedTimeActivityProfile& ProfileMgr::LimitedTimeActivityProfile() {
    return ActivityModeProfile().Challenges;
}
CommonPayActivityProfile& ProfileMgr::CommonPayActivityProfile() { return ActivityModeProfile().Cups; }
BattleRecordProfile& ProfileMgr::BattleRecordProfile() { return Part<::BattleRecordProfile>(); }
AvatarProfile& ProfileMgr::AvatarProfile() { return Part<::AvatarProfile>(); }
ReputationProfile& ProfileMgr::ReputationProfile() { return Part<::ReputationProfile>(); }
VipProfile& ProfileMgr::VipProfile() { return Part<::VipProfile>(); }
MonthlyCardProfile& ProfileMgr::MonthlyCardProfile() { return Part<::MonthlyCardProfile>(); }
IAPChestDataProfile& ProfileMgr::IAPChestDataProfile() { return Part<::IAPChestDataProfile>(); }
IAPFestivalGiftProfile& ProfileMgr::IAPFestivalGiftProfile() { return Part<::IAPFestivalGiftProfile>(); }
BlueprintGiftProfile& ProfileMgr::BlueprintGiftProfile() { return Part<::BlueprintGiftProfile>(); }
// This and the next two return existing singletons. Part is not involved, so nothing is registered
// with PlayerRecords from here.
LocalUserProfile& ProfileMgr::LocalUserProfile() { return *::LocalUserProfile::Inst(); }
LocalSettings& ProfileMgr::LocalSettings() { return *::LocalSettings::Inst(); }
SnapshotProfile& ProfileMgr::SnapshotProfile() { return *::SnapshotProfile::Inst(); }

::TeamProfile& ProfileMgr::TeamProfile() {
    // The record kept here is the Ref and not the team itself. Forgetting the player therefore
    // drops the Ref, and the next call makes a new team, so do not keep the returned reference
    // across a change of player.
    auto& team = Part<engine::Ref<::TeamProfile>>();
    // The Ref is empty on first use and after each Forget. Filling it here means that callers
    // always get an object, even for a player without a team.
    if (!team) team = engine::Make<::TeamProfile>();
    return *team;
}
