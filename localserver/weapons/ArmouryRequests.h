#pragma once

#include "localserver/Requests.h"

/// Requests for weapons and boosts.
class ArmouryRequests : public Requests {
public:
    void PurchaseWeaponV2(const engine::Text& weaponCode);
    void PurchasePremium(int id);
};
