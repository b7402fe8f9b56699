#pragma once

#include "engine/core/Text.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// The player's missiles and cannons. For a weapon that the game lacks nothing is done, and the answer is 0.
class WeaponRecordHelper {
public:
    /// {"M2": 60, "C2": 600, "discount": {…}}
    static void LoadWeapon(const engine::Text& json);
    /// Forgets what the last player had.
    static void ClearWeapon();
    /// A battle begins.
    static void TakeSnapshot();
    /// Takes the weapons that this device remembers as the player's choice.
    static void LoadLocalActiveWeapon();

    /// The price has been paid.
    static void PurchaseWeapon(const engine::Text& code, const WeaponDiscountInfo* discount);
    static int GetAmountLeft(const engine::Text& code);
    /// What the battle can still fire.
    static int GetAmountLeftWithConsume(const engine::Text& code);
    static bool IsWeaponActive(const engine::Text& code);
    /// The player's choice.
    static void SwitchWeapon(const engine::Text& code);
};
