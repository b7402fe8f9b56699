#pragma once

#include "localserver/player/Player.h"

/// The types of daily tasks: the "typeId" in their table.
enum class TaskType {
    WinMission = 1,  // with the GameMode that the task names, or any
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

/// A request that was carried out, with its time in seconds, and the player's counters of battles before it.
struct Deed {
    const engine::Text& request;
    const engine::Json::List& values;
    double time;
    const engine::Json& battleRecord;
};

class TaskTypes {
public:
    /// How much the request counts for a task of this type and condition.
    static int Count(TaskType type, int condition, const Deed& deed, const Player& player);
    /// Whether the player has everything that the task needs.
    static bool IsPossible(TaskType type, int condition, const Player& player);
};
