#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"

/// How far the rudders of a plane turn, in degrees: "Wing" when it turns as hard as it can, "Tail" when it
/// climbs or dives so.
struct RudderAngle {
    /// How far brakes open: "Angle" for all, "Angle_Up" and "Angle_Down" for those above and below.
    StringVector3Dictionary Spoiler = {{"Angle", {55, 0, 0}}};
    StringFloatDictionary HorizontalTrail = {{"Wing", 7}, {"Tail", 22}};
    StringFloatDictionary FrontHorizontalTrail = {{"Wing", 5}, {"Tail", 20}};
    StringFloatDictionary Wing = {{"Wing", 24}, {"Tail", 8}};
    float VerticalTrail = 22;
};

/// How far rudders turn, by the names of the planes' models: RudderAngleData.asset.
class RudderAngleData : public engine::Asset {
public:
    bool EnableSpeedDownEffect = true;  // whether brakes open when a plane slows down
    engine::OrderedMap<engine::Text, RudderAngle> RudderAngles;
};
