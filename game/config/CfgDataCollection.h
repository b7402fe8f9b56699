/*
 * The single place where other code gets the design tables, without having to know how or when
 * they are read. Callers receive const references to shared objects that they neither own nor may
 * change. The first call for a table does the reading and can throw; once it has succeeded, later
 * calls just return the object. ReloadAll changes the contents of those objects, so values that a
 * caller has copied out of a table stay old until it asks again.
 */
#pragma once

// Declarations are enough here because the getters return references only. This keeps the users of
// one table from depending on the headers of all the others; whoever reads a table's members
// includes that table's own header.
class AchievementCfgData;
class AnimationParams;
class AvatarCfgData;
class BattleActivityEtcRwdCfgData;
class BigFightRwdCfgData;
class BulletinCfgData;
class ChestCfgData;
class ChestLeagueCfgData;
class ColSatoCfgData;
class ColSatoMissionCfgData;
class CommonPayActivityCfgData;
class CommonTaskCfgData;
class DailyConsumeRwdCfgData;
class DailyFestivalFightRwdCfgData;
class DailyPeriodRwdCfgData;
class DailyRechargeRwdCfgData;
class DrGhostCfgData;
class DrGhostMissionCfgData;
class FestivalExchangeCfgData;
class FestivalLoginRwdCfgData;
class FestivalOverviewCfgData;
class FestivalPlaneIapPackData;
class FestivalShareCfgData;
class FreeChestCfgData;
class FundationCfgData;
class GiftCodeExchangeCfgData;
class IAPFestivalGiftCfgData;
class LimitedTimeActivityCfgData;
class LtGenVictorCfgData;
class LtGenVictorMissionCfgData;
class MiscCfgData;
class ModeChestRewardCfgData;
class ProductIdCfgData;
class PvpBonusPkgCfgData;
class RankEtcCfgData;
class RegisterRewardCfgData;
class SignInCfgData;
class TeamChestRewardCfgData;
class SumConsumeRwdCfgData;
class SumFestivalFightRwdCfgData;
class SumRechargeRwdCfgData;
class TechCfgData;
class VipCfgData;
class WeaponDiscountCfgData;

/// Gives access to the design tables. Each is read when it is first asked for. A mistake in its file is an
/// error for the caller, and the next call reads the file again.
class CfgDataCollection {
public:
    // AnimationParams manages its own instance, so ReloadAll does not read it again.
    static const AnimationParams& GetAnimationCfgData();  // for scripts
    static const SignInCfgData& GetSignInRewardCfgData();
    static const RegisterRewardCfgData& GetRegisterRewardCfgData();
    static const BulletinCfgData& GetBulletinCfgData();
    static const FestivalOverviewCfgData& GetFestivalOverviewCfgData();
    // The fight, recharge and consume tables are separate objects, each read on its own: a mistake
    // in the daily one does not keep the sum one from being returned.
    static const DailyFestivalFightRwdCfgData& GetDailyFestivalFightRwdCfgData();
    static const SumFestivalFightRwdCfgData& GetSumFestivalFightRwdCfgData();
    static const BigFightRwdCfgData& GetBigFightRwdCfgData();
    static const DailyRechargeRwdCfgData& GetDailyRechargeRwdCfgData();
    static const SumRechargeRwdCfgData& GetSumRechargeRwdCfgData();
    static const DailyConsumeRwdCfgData& GetDailyConsumeRwdCfgData();
    static const SumConsumeRwdCfgData& GetSumConsumeRwdCfgData();
    static const FestivalLoginRwdCfgData& GetFestivalLoginRwdCfgData();
    static const DailyPeriodRwdCfgData& GetDailyPeriodRwdCfgData();
    // Returns FestivalShareCfgData, although the name has Rwd in it.
    static const FestivalShareCfgData& GetFestivalShareRwdCfgData();
    static const FestivalExchangeCfgData& GetFestivalExchangeCfgData();
    static const FundationCfgData& GetFundationCfgData();
    static const GiftCodeExchangeCfgData& GetGiftCodeExchangeCfgData();
    // The table and its missions are two objects, and asking for one does not by itself make the
    // other.
    static const ColSatoCfgData& GetColSatoCfgData();
    static const ColSatoMissionCfgData& GetColSatoMissionCfgData();
    static const LtGenVictorCfgData& GetLtGenVictorCfgData();
    static const LtGenVictorMissionCfgData& GetLtGenVictorMissionCfgData();
    static const DrGhostCfgData& GetDrGhostCfgData();
    static const DrGhostMissionCfgData& GetDrGhostMissionCfgData();
    static const LimitedTimeActivityCfgData& GetLimitedTimeActivityCfgData();
    static const CommonPayActivityCfgData& GetCommonPayActivityCfgData();
    static const BattleActivityEtcRwdCfgData& GetBattleActivityEtcRwdCfgData();
    static const ChestCfgData& GetChestCfgData();
    // Returns ChestLeagueCfgData; search for that name to find the class.
    static const ChestLeagueCfgData& GetLeagueBattleChestCfgData();
    static const FreeChestCfgData& GetFreeChestCfgData();
    static const CommonTaskCfgData& GetCommonTaskCfgData();
    static const AchievementCfgData& GetAchievementCfgData();
    static const ModeChestRewardCfgData& GetModeChestRewardCfgData();
    static const RankEtcCfgData& GetRankEtcCfgData();
    static const TechCfgData& GetTechCfgData();
    static const WeaponDiscountCfgData& GetWeaponDiscountCfgData();
    static const MiscCfgData& GetMiscCfgData();
    static const PvpBonusPkgCfgData& GetPvpBonusPkgCfgData();
    static const ProductIdCfgData& GetProductIdCfgData();
    static const IAPFestivalGiftCfgData& GetIAPFestivalGiftCfgData();
    static const FestivalPlaneIapPackData& GetFestivalPlaneIapPackData();
    static const VipCfgData& GetVipCfgData();
    static const TeamChestRewardCfgData& GetTeamChestRewardCfgData();
    static const AvatarCfgData& GetAvatarCfgData();

    /// Reads the files of all tables in use again, into the same objects. Mistakes are logged. For scripts.
    static void ReloadAll();
};
