#pragma once

#include "engine/scene/Routine.h"
#include "game/chests/RewardLook.h"
#include "game/chests/pages/ChestFigure.h"
#include "game/chests/pages/ChestPage.h"
#include "game/ui/binding/Property.h"

/// Shows what the player got as one card after the other, the rarest last: for that everybody holds his
/// breath. Several rewards are then shown together.
class PopPage_ChestInclude : public ChestPage {
public:
    struct Params {
        std::vector<RewardContentItem> rewardContent;
        engine::Callable<void()> handle = {};
        bool isChest = false;  // otherwise only planes, blueprints and equipment have cards
        int chestId = 0;       // the one that is seen
        bool rnd = false;      // drawn by lot
    };

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> FJIcon;  // of a plane
    UIBinding::BoolProperty IsFJ;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Intro;
    UIBinding::Property<engine::Text> Num;
    UIBinding::ColorProperty NameColor;
    UIBinding::ColorProperty WorthColor;
    UIBinding::BoolProperty IsPrecious;
    UIBinding::IntProperty RemainingNum;
    UIBinding::BoolProperty ShowTip;  // for those who don't know that they have to tap

    // Currencies and materials: what he has of it.
    UIBinding::BoolProperty IsCost;
    UIBinding::Property<engine::Text> MyLabel;
    UIBinding::IntProperty CostValue;

    // Blueprints: how far they bring their plane.
    UIBinding::BoolProperty IsBlueprint;
    UIBinding::Property<engine::Text> BpName;
    UIBinding::Property<engine::Text> PlaneLevel;
    UIBinding::FloatProperty ProgressSlider;
    UIBinding::Property<engine::Text> FillIcon;
    UIBinding::Property<engine::Text> HandleIcon;
    UIBinding::BoolProperty HandleActive;
    UIBinding::Property<engine::Text> UpgradeBlueprintProgressHint;
    UIBinding::Property<engine::Text> BpTips;

    // What he could not keep has become something else.
    UIBinding::BoolProperty HasTransform;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::Property<engine::Text> TransformTip;

    engine::Ref<ChestFigure> chest;
    engine::Ref<engine::Graphic> stageLight;
    engine::Ref<engine::Graphic> flash;
    engine::Ref<engine::Rectangle> card;
    engine::Ref<UIParticleSystem> sparks;

    void OnTap();

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnDismiss() override;

private:
    void ShowReward();
    void Finish();
    engine::Routine OpenChest();
    engine::Routine HoldBreath(float seconds);
    void Animation();
    void Flash(const engine::Color& color, float strength, float seconds);

    void RefreshContent();
    void ShowCost(CostType type);
    void ShowPlane();
    void ShowBlueprint();
    void ShowTransform(CostType type, const char* tip, int amount);
    void CountUp();

    const RewardContentItem& Current() const { return displayRewardItems[curDisplayItemIdx]; }

    std::vector<RewardContentItem> allRewardItems;
    std::vector<RewardContentItem> displayRewardItems;
    size_t curDisplayItemIdx = 0;
    bool isChest = false;
    bool _isComing = false;  // the next card; a tap brings it at once
    engine::Ref<engine::Tween> _counting;
};
