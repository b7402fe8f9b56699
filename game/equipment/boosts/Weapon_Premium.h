#pragma once

#include "engine/scene/Routine.h"
#include "game/equipment/boosts/PremiumModel.h"
#include "game/ui/pages/AbstractPage.h"

/// The tab for boosts on the weapon page. It also shows the player's prototype modules.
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
