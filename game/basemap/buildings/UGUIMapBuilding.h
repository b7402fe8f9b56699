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
    /// Runs whenever the map has changed, with what stands here now. The building is always of the same kind.
    virtual void SetBuildingData(MapBuilding* building) {}
    /// Does nothing when the finger has just moved the map.
    void OnTapBuilding();

    /// Values for a bubble that is to appear beside the building: "pos" and "size" among the pages.
    PageParam BubbleParam() const;

protected:
    virtual void OnTap() = 0;
};
