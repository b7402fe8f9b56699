#pragma once

#include "engine/maths/Vector2.h"
#include "engine/render/MeshRenderer.h"

namespace engine {

/// Shows a level rectangle about its object, seen from above: a sea, a floor, a shadow.
class PlateRenderer : public MeshRenderer {
public:
    void OnCreated() override;

    /// The lengths of its sides along x and z.
    const Vector2& Size() const { return _size; }
    void SetSize(const Vector2& size);

private:
    Vector2 _size = Vector2::One;
};

}  // namespace engine
