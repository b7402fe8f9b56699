#pragma once

#include "game/common/Cost.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"

/// The reward for a day on which the player has logged in. Subclasses are for certain kinds of rewards.
struct SignInData {
    virtual ~SignInData() = default;

    int SchemeId = 0;
    engine::Text Id;  // the reward's key, such as "R-JB"
    int Amount = 0;
    int Day = 0;
};

struct CostSignInData : SignInData {
    ::CostType CostType = ::CostType::none;
};
struct MKSignInData : SignInData {};
struct BlueprintSignInData : SignInData {};
struct BoxSignInData : SignInData {
    int ChestId = 0;
};
struct WeaponSignInData : SignInData {
    engine::Text WeaponId;
};
struct PartSignInData : SignInData {};
struct VipSignInData : SignInData {
    int VipDay = 0;
};
struct ChestKeySignInData : SignInData {};
struct FJSignInData : SignInData {};
struct EquipmentSignInData : SignInData {
    EquipmentType equipType = EquipmentType::none;
    int level = 0;
};
