#pragma once

#include "engine/core/Text.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// Gives access to the player's stocks of missiles and cannons by a weapon's code. For a weapon that the game
/// lacks it does nothing, and the answer is 0.
class WeaponRecordHelper {
public:
    /// Reads a record such as {"M2": 60, "C2": 600, "discount": {…}}
    static void LoadWeapon(const engine::Text& json);
    /// Empties the stocks, for another player.
    static void ClearWeapon();
    /// Notes the stocks at the beginning of a battle.
    static void TakeSnapshot();
    /// Takes the shots of a battle that is over from the stocks.
    static void TakeConsumed();
    /// Chooses the weapons that this device has stored as the player's choice.
    static void LoadLocalActiveWeapon();

    /// Adds a purchase. The caller has collected the price.
    static void PurchaseWeapon(const engine::Text& code, const WeaponDiscountInfo* discount);
    static int GetAmountLeft(const engine::Text& code);
    /// How many the present battle can still fire.
    static int GetAmountLeftWithConsume(const engine::Text& code);
    static bool IsWeaponActive(const engine::Text& code);
    /// Chooses this weapon for the player's plane.
    static void SwitchWeapon(const engine::Text& code);
};
