#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "engine/input/GestureRecognizer.h"

struct PresentSwipeGestureParam {
    float MinDistance = 0.25f;
    float MaxDistance = 0.251f;
    int MaxSimultaneousGestures = 3;
    engine::DistanceUnit DistanceUnit = engine::DistanceUnit::Centimetres;
};

using StringPresentSwipeGestureDictionary = engine::OrderedMap<engine::Text, PresentSwipeGestureParam>;

/// How far fingers have to move for a gesture, by the name of the platform: GestureParams.asset.
class GestureParams : public engine::Asset {
public:
    /// "Default" is for platforms that are not in the list.
    StringPresentSwipeGestureDictionary PresentSwipeGestureParams;
};
