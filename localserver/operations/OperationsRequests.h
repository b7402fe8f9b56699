#pragma once

#include "localserver/Requests.h"

class CommonRewardTaskProfile;
class OAProfile;

/// Requests for the rewards of activities that the operations page shows.
class OperationsRequests : public Requests {
public:
    // Of activities with tasks, by the period's id and the task's place.
    void ReceiveDailyFFRwd(int period, int task);
    void ReceiveSumFFRwd(int period, int task);
    void ReceiveBigFightRwd(int period, int task);
    void ReceiveDailyRechargeRwd(int period, int task);
    void ReceiveSumRechargeRwd(int period, int task);
    void ReceiveDailyConsumeRwd(int period, int task);
    void ReceiveSumConsumeRwd(int period, int task);

    void ReceiveFestivalLoginRwd(int festival, int day);
    void ReceiveDailyPeriodRwd(int period);
    void ReceiveDailyShareRwd();
    void ReceiveFestivalShareRwd();
    /// Gives a present for the goods that it costs.
    void FestivalExchange(int period, int voucher);
    void ReceiveFundationRwd(int task);
    void ExchangeGiftCode(const engine::Text& typed);

private:
    engine::DateTime Now() const { return player->OnHisClock(madeAt); }
    template <class Activity>
    void Receive(Activity OAProfile::* activity, int period, int task);
    template <class Activity>
    void ReceiveShare(Activity OAProfile::* activity);
    void TakeGoods(const engine::Text& goods, int amount);
};
