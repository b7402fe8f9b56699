/*
 * Turns each particle into four corners of a quad, written straight into the draw list. Particles
 * of local systems are brought into the world first; the others are there already.
 */
#include "engine/render/ParticleRenderer.h"

#include <algorithm>
#include <cmath>

#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

ParticleSystem* ParticleRenderer::System() const {
    if (!_system) _system = Object()->Get<ParticleSystem>();
    return _system;
}

Bounds ParticleRenderer::Box() const {
    const ParticleSystem* system = System();
    return system ? system->Box() : Bounds{Object()->Position(), {}};
}

void ParticleRenderer::Draw(DrawList& list, const View& view) {
    const ParticleSystem* system = System();
    if (!system || system->Particles().empty()) return;
    // The whole system is sorted by one distance, that of its object. Subtracting ahead makes it
    // count as nearer.
    auto corner = list.AddQuads(MaterialOr("sprite"), nullptr, system->Particles().size(), Object()->Layer(),
                                view.DistanceTo(Object()->Position()) - ahead)
                      .begin();
    const Matrix4& toWorld = Object()->ToWorld();
    const float scale = system->isLocal ? Object()->Scale().x : 1;
    for (const Particle& particle : system->Particles()) {
        const Vector3 place = system->isLocal ? toWorld.Point(particle.position) : particle.position;
        const float height = view.HeightAt(view.DistanceTo(place));
        // The limits are shares of the picture's height at the particle's distance. Where that
        // height is 20, smallest 0.01 gives a size of at least 0.2. The greatest size wins if the
        // two contradict each other.
        const float half = std::min(std::max(particle.size * scale, smallest * height), largest * height) / 2;
        const float turn = particle.rotation * ToRadians, cosine = std::cos(turn) * half,
                    sine = std::sin(turn) * half;
        Vector3 right = view.right * cosine - view.up * sine, up = view.right * sine + view.up * cosine;
        if (stretch > 0) {
            const Vector3 velocity =
                system->isLocal ? Object()->DirectionToWorld(particle.velocity) : particle.velocity;
            // The quad reaches from place - up to place + up, so at speed 10 a stretch of 0.1
            // makes it 1 long. The flight sets its direction, and the rotation no longer counts.
            up = velocity * (stretch / 2);
            right = Vector3::Cross(up, place - view.position).Normalized() * half;
        }
        const Rect tile = system->sheet.CoordinatesAt(particle.Age());
        const Color32 color = particle.color.To32();
        *corner++ = {place - right - up, color, {tile.x, tile.y}};
        *corner++ = {place - right + up, color, {tile.x, tile.Top()}};
        *corner++ = {place + right + up, color, {tile.Right(), tile.Top()}};
        *corner++ = {place + right - up, color, {tile.Right(), tile.y}};
    }
}

}  // namespace engine
