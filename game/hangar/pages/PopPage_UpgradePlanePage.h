#pragma once

#include "game/common/Cost.h"
#include "game/hangar/pages/BlueprintItem.h"
#include "game/hangar/pages/LevelGainItem.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/AbstractMode.h"

/// Shows a plane's next level: its price and its effects.
class PopPage_UpgradePlanePageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> PlaneFullName;
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::IntProperty NeedGold;
    UIBinding::ColorProperty NeedGoldTxtColor;
    UIBinding::BoolProperty IsOwned;
    UIBinding::BoolProperty IsMaxLevel;
    UIBinding::Property<engine::Text> LevelFrom;
    UIBinding::Property<engine::Text> LevelTo;
    UIBinding::Property<engine::Text> UpgradedExp;
    engine::Ref<BlueprintItem> BpItem = engine::Make<BlueprintItem>();
    UIBinding::Property<engine::Text> BtnSprite;
    UIBinding::Property<engine::Text> Attr;
    /// Attributes now, and with the next level.
    UIBinding::Collection<LevelGainItem> Gains;
    UIBinding::IntProperty Upgrades;  // the plane is celebrated with each

    void ShowPlane(const engine::Text& code);
    void OnTapUpgrade();

private:
    void RefreshPage(bool isUpgraded);
    engine::Text DescribeLevel() const;
    void RefreshGains(bool grow);
    void OnPaid();

    engine::Text planeCode;
    int planeLevel = 0;
    int needBp = 0;
    Cost price;
};

class PopPage_UpgradePlanePage : public PageWith<PopPage_UpgradePlanePageModel> {
public:
    struct Params {
        engine::Text planeCode;
    };

    /// Particles that fly out of a plane when it gets a new level.
    engine::Ref<UIParticleSystem> burst;

protected:
    void OnRefresh() override;
    void OnBringIn() override;
    void OnFinishDismiss() override;

private:
    void Celebrate(engine::Text) { burst->Play(); }
};
