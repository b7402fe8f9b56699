#pragma once

#include "game/weapons/pages/WeaponListPage.h"

/// The missiles on the weapon page.
class Weapon_Missile : public WeaponListPage {
public:
    struct Params {
        engine::Text gratia = "";  // the one that it scrolls to, in place of the active one
    };

    Weapon_Missile() : WeaponListPage(WeaponType::Missile) {}

protected:
    void OnBringIn() override;
    void OnDismiss() override;
    int FocusIndex() const override;

private:
    engine::Text weekendWeaponCode;
};
