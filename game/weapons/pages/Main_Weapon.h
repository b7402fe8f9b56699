#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The weapon page, over the hangar: it has a tab for each kind of weapon.
class Main_Weapon : public AbstractPage {
public:
    enum Tab { Missiles = 1, Cannons, Boosts };

    struct Params {
        int activeIndex = Missiles;
        engine::Text gratia = "";  // a missile that an event recommends
    };

    UIBinding::IntProperty ActiveIndex;
    UIBinding::BoolProperty IsPremiumOpen;

    void ClickTabBtn(int index);
    void OnTapBack() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override;
};
