/*
 * Scrolls the missile tab to the missile given in gratia, or to the active one if no card has that
 * code.
 */
#include "game/weapons/pages/Weapon_Missile.h"

void Weapon_Missile::OnBringIn() {
    // Stored now because FocusIndex needs it after the page has come in.
    weekendWeaponCode = Param.As<Params>().gratia;
    WeaponListPage::OnBringIn();
}

void Weapon_Missile::OnDismiss() {
    Param.Clear();
    WeaponListPage::OnDismiss();
}

int Weapon_Missile::FocusIndex() const {
    for (int i = 0; i < WeaponList.Count(); ++i)
        if (WeaponList.GetItem(i)->WeaponCode() == weekendWeaponCode) return i;
    return activeIndex;
}
