/*
 * Gives out the rewards of timed activities, and takes one path for nearly all of them. A request
 * copies the player's OAProfile, checks in the copy that the reward is due, marks it there as
 * taken, stores the copy with Set and only then gives the reward. A check that fails throws before
 * Set, so the mark isn't stored. Gift codes differ: their refusals are replies with an error code
 * that the game can show.
 */
#include "localserver/operations/OperationsRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/GiftCodeExchangeCfgData.h"
#include "game/operations/OAProfile.h"
#include "game/player/net/ErrorCode.h"
#include "localserver/league/Seasons.h"
#include "localserver/operations/ActivityReward.h"
#include "localserver/operations/GiftCodes.h"
#include "localserver/player/WrongCodes.h"

using namespace engine;

namespace {

/// The game asks only for rewards that it shows, but their time may just have ended.
void Require(bool isDue) {
    if (!isDue) throw Refusal("ActivityRewardGone");
}

}  // namespace

// The pointer to a member picks the activity within the copied profile, so one body serves all
// activities with tasks. The record is a reference into that copy, which is why storing the copy
// also stores what Take changed.
template <class Activity>
void OperationsRequests::Receive(Activity OAProfile::* activity, int period, int task) {
    auto activities = player->Get<OAProfile>();
    CommonRewardTaskProfile& record = activities.*activity;
    // Take both checks and marks, so it must run exactly once. The code below follows GetPeriod's
    // pointer without a test and relies on Take to refuse a period that isn't in the table.
    Require(record.Take(period, task));
    player->Set(activities);
    const auto& tasks = record.Table().GetPeriod(period)->taskList;
    ActivityReward::Give(*this, tasks.at(static_cast<size_t>(task)).reward, "earned");
}

void OperationsRequests::ReceiveDailyFFRwd(int period, int task) {
    Receive(&OAProfile::DailyFight, period, task);
}
void OperationsRequests::ReceiveSumFFRwd(int period, int task) {
    Receive(&OAProfile::SumFight, period, task);
}
void OperationsRequests::ReceiveBigFightRwd(int period, int task) {
    Receive(&OAProfile::BigFight, period, task);
}
void OperationsRequests::ReceiveDailyRechargeRwd(int period, int task) {
    Receive(&OAProfile::DailyRecharge, period, task);
}
void OperationsRequests::ReceiveSumRechargeRwd(int period, int task) {
    Receive(&OAProfile::SumRecharge, period, task);
}
void OperationsRequests::ReceiveDailyConsumeRwd(int period, int task) {
    Receive(&OAProfile::DailyConsume, period, task);
}
void OperationsRequests::ReceiveSumConsumeRwd(int period, int task) {
    Receive(&OAProfile::SumConsume, period, task);
}

void OperationsRequests::ReceiveFestivalLoginRwd(int festival, int day) {
    auto activities = player->Get<OAProfile>();
    FestivalLoginRwdProfile& login = activities.FestivalLogin;
    // Renew has to come before the check, which compares the festival in the renewed record with
    // the one that the game asked for.
    login.Renew(GiftTime());
    Require(login.FestivalId() == festival && login.IsDue(day, GiftTime(), GiftSeconds()));
    login.Take(day, GiftSeconds());
    player->Set(activities);
    const auto& rewards = CfgDataCollection::GetFestivalLoginRwdCfgData().GetPeriod(festival)->rewardList;
    // Days count from 1 but the list from 0: the reward of day 1 is at place 0, that of day 3 at
    // place 2.
    ActivityReward::Give(*this, rewards.at(static_cast<size_t>(day - 1)));
}

void OperationsRequests::ReceiveDailyPeriodRwd(int period) {
    auto activities = player->Get<OAProfile>();
    DailyPeriodRwdProfile& hours = activities.DailyPeriod;
    Require(hours.GetState(period, GiftTime(), GiftSeconds()) == DailyPeriodRwdState::CanReceive);
    hours.Take(period, GiftTime(), GiftSeconds());
    player->Set(activities);
    ActivityReward::Give(*this, CfgDataCollection::GetDailyPeriodRwdCfgData().GetPeriod(period)->reward);
}

void OperationsRequests::FestivalExchange(int period, int voucherId) {
    auto activities = player->Get<OAProfile>();
    FestivalExchangeProfile& exchange = activities.FestivalExchange;
    // Now is the moment of the request on the player's own clock. The record and the table get the
    // same one, so that both speak of the same festival.
    exchange.Renew(Now());
    const auto* festival = CfgDataCollection::GetFestivalExchangeCfgData().GetActivePeriod(Now());
    // No festival may be active, or already the next one. Vouchers are looked up in the active
    // festival, so an id from another period must not get further.
    Require(festival && festival->id == period);
    const FestivalExchangeVoucher* voucher = festival->GetFestivalExchangeVoucher(voucherId);
    Require(voucher && exchange.IsLeft(*voucher));
    for (const ActivityRes& price : voucher->fromRes) TakeGoods(price.ID, price.Amount);
    exchange.Count(voucherId);
    player->Set(activities);
    ActivityReward::Give(*this, voucher->toRes);
}

// Having exactly the price is enough: 5 pieces pay a price of 5 and leave 0, while 4 are refused
// before anything is taken.
void OperationsRequests::TakeGoods(const Text& goods, int amount) {
    if (player->Goods(goods) < amount) throw Refusal("NotEnoughItems");
    player->AddGoods(goods, -amount);
}

void OperationsRequests::ReceiveFundationRwd(int task) {
    auto activities = player->Get<OAProfile>();
    FundationProfile& fund = activities.Fundation;
    // Both must hold: the recharge target is reached, and the task itself is open by the player's
    // level and his medals.
    Require(fund.AchieveRechargeTarget() &&
            fund.GetTaskState(task, player->Level(), Seasons::MostMedals(*player)) ==
                RewardTaskState::CanReceive);
    fund.Take(task);
    player->Set(activities);
    ActivityReward::Give(*this, CfgDataCollection::GetFundationCfgData().GetTask(task)->reward);
}

void OperationsRequests::ExchangeGiftCode(const Text& typed) {
    // All that follows uses the unified form, also as the key in exchangeDic. Two spellings that
    // Unify makes equal are therefore one code, which can't be used twice.
    const Text code = GiftCodes::Unify(typed);
    auto activities = player->Get<OAProfile>();
    const auto refuse = [this](const char* reason) {
        Reply("UpdateProfile", Json::Object{{"EP_GCReward", Json::Object{{"errorcode", reason}}}});
    };
    // This comes first, so that a player with too many wrong codes gets the same answer for a
    // right code as for a wrong one.
    if (WrongCodes::AreTooMany(player->UserId())) return refuse(ErrorCode::TooManyWrongCodes);
    if (!activities.GiftCode.CanDoExchange(code)) return refuse(ErrorCode::UsedGiftCode);
    const GiftCodeExchangePeriod* period = GiftCodes::PeriodOf(code);
    if (!period) {
        // Only a code that belongs to no period counts as wrong. One that he has used already, or
        // whose period isn't open, costs him no attempt.
        WrongCodes::Count(player->UserId());
        return refuse(ErrorCode::UnknownGiftCode);
    }
    if (!period->IsOpen(Now())) return refuse(ErrorCode::InvalidGiftCode);
    activities.GiftCode.exchangeDic[code] = 1;
    player->Set(activities);
    ActivityReward::Give(*this, period->reward);
}

// The game names no period here: the reward is that of LastPeriod, which is read after Take has
// succeeded. The shares themselves are counted in SharingRequests::SharedPlaneSuccess.
template <class Activity>
void OperationsRequests::ReceiveShare(Activity OAProfile::* activity) {
    auto activities = player->Get<OAProfile>();
    ShareRwdProfile& shares = activities.*activity;
    Require(shares.Take());
    player->Set(activities);
    ActivityReward::Give(*this, shares.LastPeriod()->reward, "earned");
}

void OperationsRequests::ReceiveDailyShareRwd() { ReceiveShare(&OAProfile::DailyShare); }
void OperationsRequests::ReceiveFestivalShareRwd() { ReceiveShare(&OAProfile::FestivalShare); }
