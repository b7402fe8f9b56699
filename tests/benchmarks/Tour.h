#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

/// Leads the player from the hangar through battles over all terrains, and notes what that costs.
class Tour : public engine::Component {
public:
    /// How long the main thread worked in a frame, or waited for workers. The time in which other programs
    /// have the processor, or it draws in place of a graphics card, does not count.
    struct Frame {
        double milliseconds;
        std::string place;
    };
    std::vector<Frame> frames;
    std::vector<double> megabytes;  // after each battle, back in the hangar

    void Start() override;

private:
    engine::Routine Travel();
    engine::Routine Watch();

    double _began = 0;
    std::string _place;
};
