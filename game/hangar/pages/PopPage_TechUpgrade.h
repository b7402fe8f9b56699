#pragma once

#include "game/hangar/TechCfgData.h"
#include "game/store/pages/CostItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows the next level of a technology: its effect, its price, and a button to buy it.
class PopPage_TechUpgrade : public AbstractPage {
public:
    struct Params {
        engine::Text curUpgradePlane = "";
        int techPos = 0;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> TechIcon;
    UIBinding::Property<engine::Text> TechAttr;
    UIBinding::Property<engine::Text> LevStatus;
    UIBinding::Property<engine::Text> UpgradedExp;
    UIBinding::Property<engine::Text> UpgradeCompleted;
    UIBinding::BoolProperty IsFull;
    // The plane's value now, and with the next level.
    UIBinding::Property<engine::Text> CurrentValue;
    UIBinding::Property<engine::Text> NextValue;
    UIBinding::Collection<CostResModel> CostList;

    engine::Ref<UIParticleSystem> upgradeAnim;

    void OnTapUpgrade();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnFinishDismiss() override;

private:
    void RefreshPage();
    void ShowEffect(int level);
    void ShowPrice();
    void OnPurchaseSuccess();
    void PlayUpgradeAnimIfNeed();

    engine::Text planeName;
    int techPos = 0;
    TechPrice price;
    bool upgraded = false;
};
