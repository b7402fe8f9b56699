#pragma once

#include "engine/maths/Rect.h"
#include "engine/render/PlateRenderer.h"

namespace engine {

/// Finds where land rises from the sea, a PlateRenderer on the same object, so that it shows shallows and
/// surf there.
class ShoreMap : public Component {
public:
    std::vector<Ref<MeshRenderer>> land;
    float reach = 130;  // the distance from the coast at which the water gets deep

    void Start() override;

private:
    static constexpr int Size = 256;

    void CutOut(PlateRenderer& sea) const;
    void MarkLand(const MeshRenderer& land);
    void MarkTriangle(const Vector3 (&corners)[3]);
    /// Finds for each place the way to the nearest land, along the grid.
    void SpreadDistances();
    void Shorten(int x, int y, int sideX, int sideY, float way);
    float& DistanceAt(int x, int y) { return _distances[static_cast<size_t>(y * Size + x)]; }

    Rect _area;
    std::vector<float> _distances;
};

}  // namespace engine
