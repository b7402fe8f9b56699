#pragma once

#include "localserver/Player.h"

/// What daily tasks ask for: the "typeId" of their table.
enum class TaskType {
    WinMission = 1,  // of the GameMode that the task names, or of any
    ShootDown,
    Harvest,
    PickUpPackage,
    OpenChest,
    UpgradePlane,
    DevelopTechnology,
    BuyWeapon,
    BuyBoost,
    CreateEquipment,
    FitEquipment,
    StrengthenEquipment,
    FightDrGhost
};

/// A request that was done, and what the player's battles had counted before.
struct Deed {
    const engine::Text& request;
    const engine::Json::List& values;
    const engine::Json& battleRecord;
};

class TaskTypes {
public:
    /// How much the deed counts for a task of this type and condition.
    static int Count(TaskType type, int condition, const Deed& deed, const Player& player);
    /// Whether he has all that he needs for it.
    static bool IsPossible(TaskType type, int condition, const Player& player);
};
