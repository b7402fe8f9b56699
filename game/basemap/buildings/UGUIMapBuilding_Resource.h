#pragma once

#include "engine/core/PerRun.h"
#include "engine/ui/Image.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding.h"
#include "game/ui/binding/Property.h"

/// A boss's base that the player has captured. It produces a resource until it is full; the amount follows
/// from the server's clock.
class UGUIMapBuilding_Resource : public UGUIMapBuilding {
public:
    engine::Ref<engine::Image> buildingSprite;
    float appearTweenDuration = 1;

    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::BoolProperty IsNameVisible;
    UIBinding::BoolProperty IsShowPrompt;  // whether the base asks to be collected

    void SetBuildingData(MapBuilding* building) override;
    MapBuilding_Boss* BuildingData() const { return buildingData; }
    /// Whether the capture of a base is being shown now.
    static bool DoingAppearTween() { return !TweeningObjects->empty(); }

    /// How much the base has produced, even if it has no room for all of that.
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
    /// None for a level that the table lacks. Such a base produces nothing.
    const Map_ResourcesProduceData* resProduceData = nullptr;
    bool _wasCelebrated = false;

    inline static engine::PerRun<std::vector<const UGUIMapBuilding_Resource*>> TweeningObjects;
};
