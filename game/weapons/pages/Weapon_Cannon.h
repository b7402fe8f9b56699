#pragma once

#include "game/weapons/pages/WeaponListPage.h"

/// The cannons on the weapon page.
class Weapon_Cannon : public WeaponListPage {
public:
    Weapon_Cannon() : WeaponListPage(WeaponType::Cannon) {}
};
