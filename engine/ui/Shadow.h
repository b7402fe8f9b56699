#pragma once

#include "engine/maths/Color.h"
#include "engine/ui/MeshEffect.h"

namespace engine {

/// Draws a copy of the graphic behind it, at some distance and in one colour.
class Shadow : public MeshEffect {
public:
    const engine::Color& Color() const { return _color; }
    void SetColor(const engine::Color& color);
    const Vector2& Distance() const { return _distance; }
    void SetDistance(const Vector2& distance);

    void ModifyMesh(MeshBuilder& mesh) override;

protected:
    /// Adds a copy of the last `count` vertices in front of them.
    void AddCopy(std::vector<UiVertex>& triangles, size_t count, const Vector2& distance) const;

private:
    engine::Color _color = {0, 0, 0, 0.5f};
    Vector2 _distance = {2, -2};
};

/// Draws eight copies of the graphic in one colour around it.
class Outline : public Shadow {
public:
    void ModifyMesh(MeshBuilder& mesh) override;
};

}  // namespace engine
