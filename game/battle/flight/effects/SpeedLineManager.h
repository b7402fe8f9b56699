#pragma once

#include "engine/scene/Routine.h"
#include "game/battle/flight/effects/SpeedLine.h"

/// Makes a boost felt: streaks fly past, and the camera trembles.
class SpeedLineManager : public engine::Component {
public:
    std::vector<engine::Ref<SpeedLine>> lines;
    SpeedLineParam look;
    bool isActive = false;  // whether new streaks begin

    void OnFilled() override;
    void OnCreated() override;

    void BeginSpeedLine();
    /// Begins no more streaks; those on their way fly to their end.
    void StopSpeedLine();

private:
    /// Starts the streaks one after the other, evenly over the time of a flight.
    engine::Routine Begin();
};
