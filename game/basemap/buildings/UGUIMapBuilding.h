#pragma once

#include "game/basemap/MapBuilding.h"
#include "game/ui/binding/UGUIMonoContext.h"
#include "game/ui/pages/PageParam.h"

/// What is seen at a position of the world map. A template for it copies MapBuilding, and has a class that
/// derives from this one:
///
///     UIMapBuilding_Common : MapBuilding
///         + UGUIMapBuilding_Common
///         Picture
///             + UGUISpriteNameBinding
///                 path = BuildingSprite
class UGUIMapBuilding : public UGUIMonoContext {
public:
    /// On each new status of the map: what stands here now. The same template serves only one kind.
    virtual void SetBuildingData(MapBuilding* building) {}
    /// A finger that has just moved the map taps nothing.
    void OnTapBuilding();

    /// What a bubble has to be told to stand beside it: "pos" and "size" among the pages.
    PageParam BubbleParam() const;

protected:
    virtual void OnTap() = 0;
};
