#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"
#include "game/ui/pages/AbstractBubble.h"

/// The bubble beside a base of the player's: "MapDialog_Resource". Its picture blinks while nothing is ready.
class UGUIMapDialog_Resource : public AbstractBubble {
public:
    struct Params {
        // The place and size of the base. Without them there is no bubble.
        engine::Vector3 pos;
        engine::Vector2 size;
    };

    engine::Ref<engine::Image> icon;

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Stock;  // "7 / 100"

    void BindBuilding(UGUIMapBuilding_Resource* building);
    void OnTapCollect();
    void OnTapInfo();

protected:
    void OnBringIn() override;
    void OnRefreshInFact() override;
    void OnDismiss() override;

private:
    void DetectResourceAmount();

    engine::Ref<UGUIMapBuilding_Resource> buildingItem;
    engine::Ref<engine::Tween> iconTween;
};
