#pragma once

#include "game/weapons/pages/WeaponListPage.h"

/// The tab of the weapon page for missiles.
class Weapon_Missile : public WeaponListPage {
public:
    struct Params {
        engine::Text gratia = "";  // the missile to which the page scrolls, instead of the chosen one
    };

    Weapon_Missile() : WeaponListPage(WeaponType::Missile) {}

protected:
    void OnBringIn() override;
    void OnDismiss() override;
    int FocusIndex() const override;

private:
    engine::Text weekendWeaponCode;
};
