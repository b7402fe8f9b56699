#pragma once

#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"

/// Tuning of computer pilots and of the player's manoeuvres. etcParam.xml changes what is
/// written here.
class EtcParam : public DataMgrSingleton<EtcParam> {
public:
    // Computer pilots.
    int robotFixedRotateThreshold = 16;  // robots as clever as this turn at a fixed rate in a close spiral
    int aiRhombusEdge = 400;             // between the four points that they circle around
    float aiAvoidTerrainHeightStateSustain = 6;  // seconds of climbing away from the ground
    float aiAvoidOutRangeSustain = 6;            // seconds of turning back into the arena
    float aiAwareRange = 2400;
    float aiNearRange = 700;
    float aiLimitY = 3000;  // the arena's height and radius
    float aiLimitRangeXZ = 6000;

    // How long the steps of the player's roll and flip-flop are beside each other. The roll as a whole takes
    // as long as the plane needs.
    float horizStep1Time = 1.6f;
    float horizStep2Time = 0.4f;
    float horizStep3Time = 2;
    float flipFlopStep1Time = 0.6f;
    float flipFlopStep2Time = 0.6f;
    float flipFlopStep3Time = 1.6f;
    float flipFlopStep5Time = 1.4f;  // there is no fourth

    // The roll: where the camera goes, and how fast the plane moves aside.
    float horizStep1EndX = 21;
    float horizStep1EndZ = 16;
    float horizCameraRotY = 7;  // degrees
    float horizonBasicSpeed = 66.7f;
    engine::Text horizRollHorizSpeedEaseType = "easeInQuad";  // of EasingCurvesUtil

    // The flip-flop turns to the side that the player chose, or always to the same.
    bool disFlipFlopDir = true;
    bool defaultFlipFlopDir = true;  // left

    /// From a plane's speed to the speed that the player reads.
    float planeSpeedDisplayScale = 7.2f;

protected:
    void LoadConfig() override;
};
