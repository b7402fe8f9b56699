#pragma once

#include "engine/scene/Routine.h"
#include "game/chests/RewardLook.h"
#include "game/chests/pages/ChestFigure.h"
#include "game/chests/pages/ChestPage.h"
#include "game/ui/binding/Property.h"

/// Shows what the player got as one card after the other, the rarest last. When there are several, the next
/// page shows them all together.
class PopPage_ChestInclude : public ChestPage {
public:
    struct Params {
        std::vector<RewardContentItem> rewardContent;
        engine::Callable<void()> handle = {};
        bool isChest = false;  // when false, only planes, blueprints and equipment get cards
        int chestId = 0;       // the chest that is shown
        bool rnd = false;      // whether the rewards were drawn by chance
    };

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> FJIcon;  // the picture of a plane
    UIBinding::BoolProperty IsFJ;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Intro;
    UIBinding::Property<engine::Text> Num;
    UIBinding::ColorProperty NameColor;
    UIBinding::ColorProperty WorthColor;
    UIBinding::BoolProperty IsPrecious;
    UIBinding::IntProperty RemainingNum;
    UIBinding::BoolProperty ShowTip;  // shown when the player does not tap for a while

    // For currencies and materials: how much the player has now.
    UIBinding::BoolProperty IsCost;
    UIBinding::Property<engine::Text> MyLabel;
    UIBinding::IntProperty CostValue;

    // For blueprints: how many the player has, and how many the plane needs.
    UIBinding::BoolProperty IsBlueprint;
    UIBinding::Property<engine::Text> BpName;
    UIBinding::Property<engine::Text> PlaneLevel;
    UIBinding::FloatProperty ProgressSlider;
    UIBinding::Property<engine::Text> FillIcon;
    UIBinding::Property<engine::Text> HandleIcon;
    UIBinding::BoolProperty HandleActive;
    UIBinding::Property<engine::Text> UpgradeBlueprintProgressHint;
    UIBinding::Property<engine::Text> BpTips;

    // For rewards that the player could not keep, and that were exchanged.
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
    bool _isComing = false;  // whether the next card is on its way; a tap shows it immediately
    engine::Ref<engine::Tween> _counting;
};
