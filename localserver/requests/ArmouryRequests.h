#pragma once

#include "localserver/requests/Requests.h"

/// What a player buys for his battles.
class ArmouryRequests : public Requests {
public:
    void PurchaseWeaponV2(const engine::Text& weaponCode);
    void PurchasePremium(int id);
};
