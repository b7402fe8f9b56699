#pragma once

#include "engine/render/ObjectRenderer.h"
#include "engine/render/Sprite.h"

namespace engine {

/// Shows a sprite in the object's x-y plane, about its middle.
class SpriteRenderer : public ObjectRenderer {
public:
    Ref<engine::Sprite> sprite;
    Color color = Color(1, 1, 1, 1);

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;
};

}  // namespace engine
