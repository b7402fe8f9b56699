#pragma once

/// The player's missiles and cannons. There are none yet.
class WeaponRecordHelper {
public:
    /// Forgets what the last player had.
    static void ClearWeapon() {}
    /// Takes the weapons that this device remembers as the player's choice.
    static void LoadLocalActiveWeapon() {}
};
