#pragma once

#include "engine/core/PerRun.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Graphic.h"

/// Draws the particles of the system beside it as a part of the UI: between its elements, and cut by its
/// masks. Sizes and speeds are in units of the canvas, if the system `isLocal`. Systems with the same id are
/// played together:
///
///     UIParticleSystem::PlayByID("Victory");
///
/// The kit has some ready: Confetti for a victory, and Sparkle for what is precious.
class UIParticleSystem : public engine::Graphic {
public:
    enum class AutoPlayMode {
        Default,   // as the particle system says
        Customize  // Count particles after each interval
    };

    UIParticleSystem() { SetCatchesInput(false); }

    bool AutoPlay = true;
    AutoPlayMode PlayMode = AutoPlayMode::Default;
    int Count = 1;
    float Intervals = 0.3f;
    /// The largest number of particles of the system.
    int MaxParticleCount = 15;
    /// The picture of each particle; without one, particles are plain squares.
    engine::Ref<engine::Sprite> sprite;
    /// Whether particles have their own colours. Otherwise these are blended with the graphic's colour, by
    /// this share.
    bool UseParticleColor = true;
    float BlendRatio = 1;

    const engine::Text& Id() const { return _id; }
    void SetId(const engine::Text& id) { _id = id; }

    void Play();
    /// Plays for so many seconds.
    void Play(float seconds);
    /// Creates no new particles. Those on the screen live on, unless they are cleared.
    void Stop(bool clear = false);

    // These reach all systems with this id that are on the screen now.
    static void PlayByID(const engine::Text& id);
    static void StopByID(const engine::Text& id);  // for scripts

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    engine::Texture* Picture() const override { return sprite ? sprite->texture.Get() : nullptr; }
    void Populate(engine::MeshBuilder& mesh) override;
    bool IsOutdated() const override;

private:
    engine::Routine EmitBursts();
    engine::Routine StopAfter(float seconds);
    engine::Color ColorOf(const engine::Particle& particle) const;

    engine::Text _id;
    engine::Ref<engine::ParticleSystem> _system;
    bool _isDrawn = false;  // whether there were particles in the last mesh

    inline static engine::PerRun<std::vector<engine::Ref<UIParticleSystem>>> _running;
};
