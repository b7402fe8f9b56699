#pragma once

#include "engine/maths/Vector2.h"
#include "engine/scene/Component.h"

namespace engine {

/// Scales the canvas of the same object so that it has the reference size on every screen, by its width, its
/// height, or something between them.
class CanvasScaler : public Component {
public:
    const Vector2& Reference() const { return _reference; }
    void SetReference(const Vector2& size);
    /// With 0 the width is always that of the reference size, with 1 the height.
    float Match() const { return _match; }
    void SetMatch(float match);

    /// Pixels of the picture for one canvas unit.
    float ScaleFor(const Vector2& picture) const;

private:
    void Apply();

    Vector2 _reference = {1920, 1080};
    float _match = 0;
};

}  // namespace engine
