#pragma once

#include "engine/render/ObjectRenderer.h"
#include "engine/render/ParticleSystem.h"

namespace engine {

/// Shows the particles of the system on the same object as quads that face the camera.
class ParticleRenderer : public ObjectRenderer {
public:
    /// Stretches each particle along its way, by what it flies in so many seconds.
    float stretch = 0;
    /// The least size of particles on the screen, as a share of the picture's height.
    float smallest = 0;
    /// The greatest size, in the same measure, so that what bursts close to the camera leaves some of the
    /// view.
    float largest = 10;
    /// They are drawn over others that are up to so much nearer, as fire over the smoke around it.
    float ahead = 0;

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;

private:
    ParticleSystem* System() const;
    mutable Ref<ParticleSystem> _system;
};

}  // namespace engine
