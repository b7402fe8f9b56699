/*
 * Offers one static function per record, each returning a reference to a long-lived object that
 * the caller does not own. Some records stand alone, others are parts of a larger one, and a few
 * are singletons; the caller sees no difference. Since the references are not const, whoever asks
 * may also change the record, and the change is seen by all others.
 */
#pragma once

// Declarations are enough because the functions only return references. Code that uses a record's
// members must include that record's own header. They have to stay outside the class, in the
// global namespace, where the :: below looks for them.
class AchievementProfile;
class ActivityModeProfile;
class BattleChestProfile;
class BattleRecordProfile;
class BigFightRwdProfile;
class BlueprintGiftProfile;
class BulletinProfile;
class CommonPayActivityProfile;
class CommonTaskProfile;
class DailyConsumeRwdProfile;
class DailyFestivalFightRwdProfile;
class DailyPeriodRwdProfile;
class DailyRechargeRwdProfile;
class FestivalExchangeProfile;
class FestivalLoginRwdProfile;
class FreeChestProfile;
class FundationProfile;
class GM_ColSatoProfile;
class GM_DrGhostProfile;
class GM_LtGenVictorProfile;
class GameEtcProfile;
class GiftCodeExchangeProfile;
class IAPChestDataProfile;
class IAPFestivalGiftProfile;
class LimitedTimeActivityProfile;
class LocalSettings;
class LocalUserProfile;
class MonthlyCardProfile;
class OAProfile;
class RegisterRewardProfile;
class ReputationProfile;
class ScoreChestProfile;
class SignInRewardProfile;
class SnapshotProfile;
class SumConsumeRwdProfile;
class SumFestivalFightRwdProfile;
class SumRechargeRwdProfile;
class TeamProfile;
class VipProfile;

/// Gives access to the player's records that are no managers of their own. Each is created when it is first
/// used.
class ProfileMgr {
public:
    // Each function has the name of the class it returns and hides it within ProfileMgr, so the
    // return types need the leading ::.
    static ::BattleChestProfile& BattleChestProfile();
    static ::ScoreChestProfile& ScoreChestProfile();
    static ::FreeChestProfile& FreeChestProfile();
    static ::CommonTaskProfile& CommonTaskProfile();
    // A part of OAProfile, as are the register, bulletin, festival, recharge and consume records
    // below. They are filled when OAProfile is imported and have no key of their own in the import
    // table.
    static ::SignInRewardProfile& SignInRewardProfile();
    static ::RegisterRewardProfile& RegisterRewardProfile();
    static ::AchievementProfile& AchievementProfile();
    static ::BulletinProfile& BulletinProfile();
    static ::ActivityModeProfile& ActivityModeProfile();
    static ::OAProfile& OAProfile();
    static ::DailyFestivalFightRwdProfile& DailyFestivalFightRwdProfile();
    static ::SumFestivalFightRwdProfile& SumFestivalFightRwdProfile();
    static ::BigFightRwdProfile& BigFightRwdProfile();
    static ::DailyRechargeRwdProfile& DailyRechargeRwdProfile();
    static ::SumRechargeRwdProfile& SumRechargeRwdProfile();
    static ::DailyConsumeRwdProfile& DailyConsumeRwdProfile();
    static ::SumConsumeRwdProfile& SumConsumeRwdProfile();
    static ::FestivalLoginRwdProfile& FestivalLoginRwdProfile();
    static ::DailyPeriodRwdProfile& DailyPeriodRwdProfile();
    static ::FestivalExchangeProfile& FestivalExchangeProfile();
    static ::FundationProfile& FundationProfile();
    static ::GiftCodeExchangeProfile& GiftCodeExchangeProfile();
    static ::GameEtcProfile& GameEtcProfile();
    // This and the next four are parts of ActivityModeProfile and share its lifetime.
    static ::GM_DrGhostProfile& GM_DrGhostProfile();
    static ::GM_ColSatoProfile& GM_ColSatoProfile();
    static ::GM_LtGenVictorProfile& GM_LtGenVictorProfile();
    static ::LimitedTimeActivityProfile& LimitedTimeActivityProfile();
    static ::CommonPayActivityProfile& CommonPayActivityProfile();
    static ::BattleRecordProfile& BattleRecordProfile();
    static ::ReputationProfile& ReputationProfile();
    static ::VipProfile& VipProfile();
    static ::MonthlyCardProfile& MonthlyCardProfile();
    static ::IAPChestDataProfile& IAPChestDataProfile();
    static ::IAPFestivalGiftProfile& IAPFestivalGiftProfile();
    static ::BlueprintGiftProfile& BlueprintGiftProfile();
    static ::LocalUserProfile& LocalUserProfile();
    static ::LocalSettings& LocalSettings();
    static ::SnapshotProfile& SnapshotProfile();
    /// The player's team. UserProfile::InTeam says whether he has one.
    static ::TeamProfile& TeamProfile();
};
