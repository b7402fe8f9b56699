#pragma once

#include "engine/scene/Routine.h"
#include "game/equipment/boosts/PremiumModel.h"
#include "game/ui/pages/AbstractPage.h"

/// The boosts on the weapon page, and the modules that they are made of.
class Weapon_Premium : public AbstractPage {
public:
    UIBinding::Collection<PremiumModel> PremiumList;
    UIBinding::Collection<PremiumCostModel> OwnList;
    UIBinding::BoolProperty HasModules;

    void Refresh();
    void RefreshPerSec();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;

private:
    void ShowOffers();
    void ShowModules();
    engine::Routine CountDown();
};
