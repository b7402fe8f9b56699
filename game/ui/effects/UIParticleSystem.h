#pragma once

#include "engine/core/PerRun.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Graphic.h"

/// Draws the particles of the system beside it as a part of the UI: between its elements, and cut by its
/// masks. Sizes and speeds are in units of the canvas, where the system `isLocal`. Those with one id are
/// played together:
///
///     UIParticleSystem::PlayByID("Victory");
///
/// The kit has some ready: Confetti for a victory, and Sparkle for what is precious.
class UIParticleSystem : public engine::Graphic {
public:
    enum class AutoPlayMode {
        Default,   // as the system says
        Customize  // Count particles every so many seconds
    };

    UIParticleSystem() { SetCatchesInput(false); }

    bool AutoPlay = true;
    AutoPlayMode PlayMode = AutoPlayMode::Default;
    int Count = 1;
    float Intervals = 0.3f;
    /// The system has no more than that.
    int MaxParticleCount = 15;
    /// The picture of each particle; without one they are plain squares.
    engine::Ref<engine::Sprite> sprite;
    /// Otherwise they are blended with the graphic's colour, and this says how much of that there is.
    bool UseParticleColor = true;
    float BlendRatio = 1;

    const engine::Text& Id() const { return _id; }
    void SetId(const engine::Text& id) { _id = id; }

    void Play();
    /// Ends after so many seconds.
    void Play(float seconds);
    /// No new particles; those that are seen live on, unless they are cleared.
    void Stop(bool clear = false);

    // All that are on the screen now.
    static void PlayByID(const engine::Text& id);
    static void StopByID(const engine::Text& id);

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
    bool _isDrawn = false;  // there were particles in the last mesh

    inline static engine::PerRun<std::vector<engine::Ref<UIParticleSystem>>> _running;
};
