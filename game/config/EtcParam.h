#pragma once

#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"

/// Values that tune computer pilots and the player's manoeuvres. etcParam.xml can change the defaults here.
class EtcParam : public DataMgrSingleton<EtcParam> {
public:
    // These are for computer pilots.
    // robots of this level or higher keep their heading in a spiral close to the target
    int robotFixedRotateThreshold = 16;
    int aiRhombusEdge = 400;                     // edge of the hexagon in which they fly round their target
    float aiAvoidTerrainHeightStateSustain = 6;  // seconds that a plane climbs away from the ground
    float aiAvoidOutRangeSustain = 6;            // seconds that a plane flies back into the arena
    // For scripts: from how far a pilot notices its target, and from where it counts as near.
    float aiAwareRange = 2400;
    float aiNearRange = 700;
    float aiLimitY = 3000;  // the arena's height and radius
    float aiLimitRangeXZ = 6000;

    // How long the steps of the player's roll and flip-flop take in proportion to each other. The duration of
    // the whole manoeuvre depends on the plane.
    float horizStep1Time = 1.6f;
    float horizStep2Time = 0.4f;
    float horizStep3Time = 2;
    float flipFlopStep1Time = 0.6f;
    float flipFlopStep2Time = 0.6f;
    float flipFlopStep3Time = 1.6f;
    float flipFlopStep5Time = 1.4f;  // there is no fourth

    // For the roll: where the camera moves, and how fast the plane slides aside.
    float horizStep1EndX = 21;
    float horizStep1EndZ = 16;
    float horizCameraRotY = 7;  // in degrees
    float horizonBasicSpeed = 66.7f;
    engine::Text horizRollHorizSpeedEaseType = "easeInQuad";  // the name of a type in EasingCurvesUtil

    // Whether the flip-flop turns to the side that the player chose, or always to the same one.
    bool disFlipFlopDir = true;
    bool defaultFlipFlopDir = true;  // true for left

    /// Multiplies a plane's speed for the number that the player reads.
    float planeSpeedDisplayScale = 7.2f;

protected:
    void LoadConfig() override;
};
