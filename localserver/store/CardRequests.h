#pragma once

#include "localserver/Requests.h"

/// What the player gets for having paid with real money, beside the goods themselves.
class CardRequests : public Requests {
public:
    /// Gives the monthly card's diamonds of the day.
    void ReceiveMonthlyReward();
    /// Gives the plane that thanks for the first purchase.
    void ReceiveFristPurchaseIAPReward();
};
