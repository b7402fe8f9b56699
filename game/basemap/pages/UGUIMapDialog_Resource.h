#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"
#include "game/ui/pages/AbstractBubble.h"

/// The bubble beside one of the player's bases. Its template is "MapDialog_Resource". The picture blinks
/// while nothing can be collected.
class UGUIMapDialog_Resource : public AbstractBubble {
public:
    struct Params {
        // The place and size of the base. Without them no bubble appears.
        engine::Vector3 pos;
        engine::Vector2 size;
    };

    engine::Ref<engine::Image> icon;

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Stock;  // a text such as "7 / 100"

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
