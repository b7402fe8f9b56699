#pragma once

#include "game/weapons/pages/WeaponListPage.h"

/// The tab of the weapon page for cannons.
class Weapon_Cannon : public WeaponListPage {
public:
    Weapon_Cannon() : WeaponListPage(WeaponType::Cannon) {}
};
