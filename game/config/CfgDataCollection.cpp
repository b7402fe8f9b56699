/*
 * Makes design tables on demand and keeps one shared object of each class. Nearly every getter
 * goes through Get, which reads the table on the first call and afterwards returns the same
 * object. Get also enters the table in inUse, and this list is all that ReloadAll knows: it reads
 * those objects again in place, so references handed out earlier still lead to the current table.
 * Tables nobody has asked for are not touched by a reload; they read their file on their first
 * call.
 */
#include "game/config/CfgDataCollection.h"

#include "engine/core/PerRun.h"
#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/chests/ChestCfgData.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/FreeChestCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/config/MiscCfgData.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/TechCfgData.h"
#include "game/operations/BulletinCfgData.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/operations/FestivalOverviewCfgData.h"
#include "game/operations/FestivalShareCfgData.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/GiftCodeExchangeCfgData.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/operations/RewardTaskCfgData.h"
#include "game/operations/SignInCfgData.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/TeamChestRewardCfgData.h"
#include "game/store/VipCfgData.h"
#include "game/store/iap/ProductIdCfgData.h"
#include "game/store/offers/FestivalPlaneIapPackData.h"
#include "game/store/offers/IAPFestivalGiftCfgData.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/CommonTaskCfgData.h"
#include "game/tasks/PvpBonusPkgCfgData.h"
#include "game/ui/widgets/AnimationParams.h"
#include "game/weapons/WeaponDiscountCfgData.h"

using namespace engine;

namespace {

// The link between Get and ReloadAll: it holds tables of different classes by their common base,
// in the order in which their first reading ended. A table that asks for another while it reads
// therefore stands behind that one, and a reload takes them in the same order.
PerRun<std::vector<Ref<ICfgData>>> inUse;

// Returns the one object of class T, reading it if there is none yet. T must derive from ICfgData
// to fit into inUse, and its LoadConfig must be public in T itself, because it is called on T and
// not on the base. EtcParam, which declares it protected, could not be used here.
template <class T>
const T& Get() {
    // A static in a template exists once for each T, so every table class has its own slot without
    // a registry or a key.
    static PerRun<Ref<T>> table;
    if (!*table) {
        const auto read = Make<T>();
        // This comes before the table is stored. If it throws, neither the slot nor inUse has
        // changed, so no half-read table is ever returned and the next call starts with a new
        // object.
        read->LoadConfig();
        *table = read;
        // Without this entry the table would work but keep its old values after ReloadAll.
        inUse->push_back(read);
    }
    return **table;
}

}  // namespace

// This one is kept by its own class and does not pass through Get, so it is not in inUse and
// ReloadAll leaves it alone.
const AnimationParams& CfgDataCollection::GetAnimationCfgData() { return AnimationParams::Inst(); }
// The getter says Reward where the class does not; the class decides which slot is used.
const SignInCfgData& CfgDataCollection::GetSignInRewardCfgData() { return Get<SignInCfgData>(); }
const RegisterRewardCfgData& CfgDataCollection::GetRegisterRewardCfgData() {
    return Get<RegisterRewardCfgData>();
}
const BulletinCfgData& CfgDataCollection::GetBulletinCfgData() { return Get<BulletinCfgData>(); }
const FestivalOverviewCfgData& CfgDataCollection::GetFestivalOverviewCfgData() {
    return Get<FestivalOverviewCfgData>();
}
// Get needs the full class, not just the declaration in the header. For this one, and for the
// fight, recharge and consume tables below, it comes in through an include of another name.
const DailyFestivalFightRwdCfgData& CfgDataCollection::GetDailyFestivalFightRwdCfgData() {
    return Get<DailyFestivalFightRwdCfgData>();
}
const SumFestivalFightRwdCfgData& CfgDataCollection::GetSumFestivalFightRwdCfgData() {
    return Get<SumFestivalFightRwdCfgData>();
}
const BigFightRwdCfgData& CfgDataCollection::GetBigFightRwdCfgData() { return Get<BigFightRwdCfgData>(); }
const DailyRechargeRwdCfgData& CfgDataCollection::GetDailyRechargeRwdCfgData() {
    return Get<DailyRechargeRwdCfgData>();
}
const SumRechargeRwdCfgData& CfgDataCollection::GetSumRechargeRwdCfgData() {
    return Get<SumRechargeRwdCfgData>();
}
const DailyConsumeRwdCfgData& CfgDataCollection::GetDailyConsumeRwdCfgData() {
    return Get<DailyConsumeRwdCfgData>();
}
const SumConsumeRwdCfgData& CfgDataCollection::GetSumConsumeRwdCfgData() {
    return Get<SumConsumeRwdCfgData>();
}
const FestivalLoginRwdCfgData& CfgDataCollection::GetFestivalLoginRwdCfgData() {
    return Get<FestivalLoginRwdCfgData>();
}
const DailyPeriodRwdCfgData& CfgDataCollection::GetDailyPeriodRwdCfgData() {
    return Get<DailyPeriodRwdCfgData>();
}
// The class has no Rwd in its name, unlike the getter.
const FestivalShareCfgData& CfgDataCollection::GetFestivalShareRwdCfgData() {
    return Get<FestivalShareCfgData>();
}
const FestivalExchangeCfgData& CfgDataCollection::GetFestivalExchangeCfgData() {
    return Get<FestivalExchangeCfgData>();
}
const FundationCfgData& CfgDataCollection::GetFundationCfgData() { return Get<FundationCfgData>(); }
const GiftCodeExchangeCfgData& CfgDataCollection::GetGiftCodeExchangeCfgData() {
    return Get<GiftCodeExchangeCfgData>();
}
// The ColSato and LtGenVictor classes also come in through includes of other names, so look for
// uses like these before you remove an include that seems idle.
const ColSatoCfgData& CfgDataCollection::GetColSatoCfgData() { return Get<ColSatoCfgData>(); }
const ColSatoMissionCfgData& CfgDataCollection::GetColSatoMissionCfgData() {
    return Get<ColSatoMissionCfgData>();
}
const LtGenVictorCfgData& CfgDataCollection::GetLtGenVictorCfgData() { return Get<LtGenVictorCfgData>(); }
const LtGenVictorMissionCfgData& CfgDataCollection::GetLtGenVictorMissionCfgData() {
    return Get<LtGenVictorMissionCfgData>();
}
const DrGhostCfgData& CfgDataCollection::GetDrGhostCfgData() { return Get<DrGhostCfgData>(); }
const DrGhostMissionCfgData& CfgDataCollection::GetDrGhostMissionCfgData() {
    return Get<DrGhostMissionCfgData>();
}
const LimitedTimeActivityCfgData& CfgDataCollection::GetLimitedTimeActivityCfgData() {
    return Get<LimitedTimeActivityCfgData>();
}
const CommonPayActivityCfgData& CfgDataCollection::GetCommonPayActivityCfgData() {
    return Get<CommonPayActivityCfgData>();
}
const BattleActivityEtcRwdCfgData& CfgDataCollection::GetBattleActivityEtcRwdCfgData() {
    return Get<BattleActivityEtcRwdCfgData>();
}
const ChestCfgData& CfgDataCollection::GetChestCfgData() { return Get<ChestCfgData>(); }
// Here the words are in another order: the class is ChestLeagueCfgData.
const ChestLeagueCfgData& CfgDataCollection::GetLeagueBattleChestCfgData() {
    return Get<ChestLeagueCfgData>();
}
const FreeChestCfgData& CfgDataCollection::GetFreeChestCfgData() { return Get<FreeChestCfgData>(); }
const CommonTaskCfgData& CfgDataCollection::GetCommonTaskCfgData() { return Get<CommonTaskCfgData>(); }
const AchievementCfgData& CfgDataCollection::GetAchievementCfgData() { return Get<AchievementCfgData>(); }
const ModeChestRewardCfgData& CfgDataCollection::GetModeChestRewardCfgData() {
    return Get<ModeChestRewardCfgData>();
}
const RankEtcCfgData& CfgDataCollection::GetRankEtcCfgData() { return Get<RankEtcCfgData>(); }
const TechCfgData& CfgDataCollection::GetTechCfgData() { return Get<TechCfgData>(); }
const WeaponDiscountCfgData& CfgDataCollection::GetWeaponDiscountCfgData() {
    return Get<WeaponDiscountCfgData>();
}
const MiscCfgData& CfgDataCollection::GetMiscCfgData() { return Get<MiscCfgData>(); }
const PvpBonusPkgCfgData& CfgDataCollection::GetPvpBonusPkgCfgData() { return Get<PvpBonusPkgCfgData>(); }
const ProductIdCfgData& CfgDataCollection::GetProductIdCfgData() { return Get<ProductIdCfgData>(); }
const IAPFestivalGiftCfgData& CfgDataCollection::GetIAPFestivalGiftCfgData() {
    return Get<IAPFestivalGiftCfgData>();
}
const FestivalPlaneIapPackData& CfgDataCollection::GetFestivalPlaneIapPackData() {
    return Get<FestivalPlaneIapPackData>();
}
const VipCfgData& CfgDataCollection::GetVipCfgData() { return Get<VipCfgData>(); }
const TeamChestRewardCfgData& CfgDataCollection::GetTeamChestRewardCfgData() {
    return Get<TeamChestRewardCfgData>();
}
const AvatarCfgData& CfgDataCollection::GetAvatarCfgData() { return Get<AvatarCfgData>(); }

// Each table is contained by itself: if the second of three has a mistake, the third is still
// read. The faulty one stays in use, with whatever its LoadConfig left in it. Before any table has
// been asked for, the list is empty and nothing happens.
void CfgDataCollection::ReloadAll() {
    for (const auto& table : *inUse) Contain([&] { table->LoadConfig(); });
}
