#pragma once

#include <vector>

#include "engine/ui/Rectangle.h"

namespace engine {

/// Lets the elements at and below its object be touched. Usually each canvas has one. While it is switched
/// off, touches pass through them.
class HitTester : public Component {
public:
    /// The foremost element at a point of the screen. The search can be limited to canvases with this camera,
    /// and to some layers.
    static Graphic* Find(const Vector2& screenPoint, const Camera* camera = nullptr, int layerMask = -1);
    /// All elements at that point, front to back.
    static std::vector<Graphic*> FindAll(const Vector2& screenPoint, const Camera* camera = nullptr,
                                         int layerMask = -1);

    void OnCreated() override;
    void OnDestroyed() override;
};

}  // namespace engine
