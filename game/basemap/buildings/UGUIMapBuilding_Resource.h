#pragma once

#include "engine/core/PerRun.h"
#include "engine/ui/Image.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// A boss's base that the player has taken: it makes something for him until it is full. What it has follows
/// from the server's clock.
class UGUIMapBuilding_Resource : public UGUIMapBuilding {
public:
    engine::Ref<engine::Image> buildingSprite;
    float appearTweenDuration = 1;

    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::BoolProperty IsNameVisible;
    UIBinding::BoolProperty IsShowPrompt;  // it asks to be collected

    void SetBuildingData(MapBuilding* building) override;
    MapBuilding_Boss* BuildingData() const { return buildingData; }
    /// Whether a base is just being taken, before the player's eyes.
    static bool DoingAppearTween() { return !TweeningObjects->empty(); }

    /// How much it has made, also beyond what it can hold.
    int CalcResourceAmount() const;
    int Capacity() const { return resProduceData ? resProduceData->capacity : 0; }
    void CollectResource();

    void Start() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    void OnTap() override;

private:
    void InitDisplay(bool visible);
    void TryPlayAppearTween();
    bool IsJustTaken() const;
    engine::Routine PlayTween();
    engine::Routine ShowItsFall();
    void Grow();
    void ShowCaptured();
    void ProduceResource();
    void ShowProduct();
    void TellNothingIsReady() const;

    engine::Ref<MapBuilding_Boss> buildingData;
    /// None for a level that the table lacks: nothing is made there.
    const Map_ResourcesProduceData* resProduceData = nullptr;
    bool _wasCelebrated = false;

    inline static engine::PerRun<std::vector<const UGUIMapBuilding_Resource*>> TweeningObjects;
};
