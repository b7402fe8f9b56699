#pragma once

#include "game/operations/BulletinProfile.h"
#include "game/operations/CommonRewardTaskProfile.h"
#include "game/operations/DailyPeriodRwdProfile.h"
#include "game/operations/FestivalExchangeProfile.h"
#include "game/operations/FestivalLoginRwdProfile.h"
#include "game/operations/FundationProfile.h"
#include "game/operations/GiftCodeExchangeProfile.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/ShareRwdProfile.h"
#include "game/operations/SignInRewardProfile.h"

/// What the player has done in the activities of the operations page.
class OAProfile {
public:
    static constexpr const char* ProfileKey = "OAProfile";

    void Fields(RecordFields& record);

    DailyFestivalFightRwdProfile DailyFight;
    SumFestivalFightRwdProfile SumFight;
    BigFightRwdProfile BigFight;
    RegisterRewardProfile Register;
    SignInRewardProfile SignIn;
    FestivalLoginRwdProfile FestivalLogin;
    DailyPeriodRwdProfile DailyPeriod;
    DailyShareProfile DailyShare;
    FestivalShareProfile FestivalShare;
    FestivalExchangeProfile FestivalExchange;
    GiftCodeExchangeProfile GiftCode;
    DailyConsumeRwdProfile DailyConsume;
    SumConsumeRwdProfile SumConsume;
    DailyRechargeRwdProfile DailyRecharge;
    SumRechargeRwdProfile SumRecharge;
    BulletinProfile Bulletin;
    FundationProfile Fundation;

    /// Those with tasks.
    std::vector<CommonRewardTaskProfile*> RewardTasks();

    /// On the player's device: the tag of the activity that keeps something for him; none when there is
    /// nothing.
    engine::Text KeptFrom();
    /// Takes a reward that this activity keeps.
    void ReceiveKept();
};
