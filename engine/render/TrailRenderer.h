#pragma once

#include "engine/render/LineRenderer.h"

namespace engine {

/// A ribbon that a moving object leaves behind for some seconds.
class TrailRenderer : public LineRenderer {
public:
    float lifetime = 1;
    float minDistance = 1;  // between two points

    void OnEnabled() override;
    void LateUpdate() override;
    void Clear();

private:
    std::vector<double> _times;  // when the object passed each point; the newest is the first, as in `points`
};

}  // namespace engine
