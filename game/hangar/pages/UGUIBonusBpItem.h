/*
 * Holds what a blueprint card displays, and passes a tap on to whoever has set the callback.
 */
#pragma once

#include "game/ui/binding/ItemContext.h"

/// A card with blueprints that the player got. A tap turns it over.
class UGUIBonusBpItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> PlaneName1;
    UIBinding::Property<engine::Text> PlaneName2;
    UIBinding::Property<engine::Text> CatIcon;
    UIBinding::IntProperty Amount;
    UIBinding::Property<engine::Text> PlaneTexturePath;
    UIBinding::ColorProperty IconColor;
    UIBinding::FloatProperty UpgradeBlueprintProgress;
    UIBinding::Property<engine::Text> UpgradeBlueprintProgressHint;
    UIBinding::BoolProperty DisplayUpgradeArrow;
    UIBinding::Property<engine::Text> ProgressBarSprite;
    UIBinding::Property<engine::Text> UpgradeArrowIcon;
    UIBinding::BoolProperty IsShowBonus;

    engine::Callable<void()> OnTapBpEvt;

    // The card is turned before the callback runs, so the callback already finds IsShowBonus true.
    // Nothing here turns it back, and a further tap calls the callback again. The callback may be
    // left unset.
    void OnTapBp() {
        IsShowBonus = true;
        if (OnTapBpEvt) OnTapBpEvt();
    }
};
