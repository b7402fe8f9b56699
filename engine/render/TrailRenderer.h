#pragma once

#include "engine/render/LineRenderer.h"

namespace engine {

/// The ribbon that a moving object leaves behind for some seconds.
class TrailRenderer : public LineRenderer {
public:
    float lifetime = 1;
    float minDistance = 1;  // between two points

    void OnEnabled() override;
    void LateUpdate() override;
    void Clear();

private:
    std::vector<double> _times;  // when each point was passed, the newest first as in points
};

}  // namespace engine
