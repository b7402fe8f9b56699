#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/Texture.h"

namespace engine {

/// Puts convex bodies with flat sides together.
class Shapes {
public:
    /// Rings of eight corners along z, closed at both ends: x is the half width, y the half height, z the
    /// place.
    void AddBody(const std::vector<Vector3>& rings, const Color& color, const Vector3& middle = {});
    /// A plate between the four corners of its outline.
    void AddPlate(const Vector3 (&outline)[4], float thickness, const Vector3& upwards, const Color& color);
    void AddTriangle(const Vector3& a, const Vector3& b, const Vector3& c, const Vector3& inside,
                     const Color& color);

    Ref<Mesh> Finish() { return Make<Mesh>(std::move(_vertices), std::move(_indices)); }

private:
    std::vector<MeshVertex> _vertices;
    std::vector<uint32_t> _indices;
};

Ref<Mesh> MakeJet(const Color& body, const Color& accent);
Ref<Mesh> MakeDelta(const Color& body, const Color& accent);
Ref<Mesh> MakePropeller(const Color& body, const Color& accent);
Ref<Mesh> MakeIsland(float radius, float height, uint32_t seed);
Ref<Mesh> MakeSeaPlate(float halfSize);

/// The sea around an island in the middle, over three times its radius each way.
Ref<Texture> MakeShore();
Ref<Texture> MakeWaves();
Ref<Texture> MakePuff(uint32_t seed);
Ref<Texture> MakeGlow();

}  // namespace engine
