#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RawImage.h"
#include "game/ui/effects/UIParticleSystem.h"

/// The chest that the player opens: it falls with weight, trembles and bursts open. The template ChestFigure
/// has its parts.
class ChestFigure : public engine::Component {
public:
    engine::Ref<engine::Rectangle> body;
    engine::Ref<engine::RawImage> box;
    engine::Ref<engine::RawImage> lid;
    engine::Ref<engine::Graphic> shadow;
    engine::Ref<engine::Graphic> light;  // in the box; it comes out where the lid lifts
    engine::Ref<engine::Graphic> beam;
    engine::Ref<engine::Graphic> wave;  // runs over the floor
    engine::Ref<UIParticleSystem> dust;
    engine::Ref<UIParticleSystem> stars;

    /// Closed, and in its place.
    void Show(int chestId);
    /// Ends when it hits the ground.
    engine::Routine Fall();
    /// Something in it wants to get out. 1 is strong.
    void Tremble(float strength);
    void Burst(const engine::Color& color);
    /// What lies uppermost gives the light its colour.
    void Shine(const engine::Color& color);
    /// It grows with its light, until a thing flies out.
    void Swell(float seconds);
    void Recoil();

private:
    /// How far it is pressed together; then it swings back.
    void Squash(float share);
    void Play(engine::Ref<engine::Tween>& motion, engine::Tween* next);

    // One of each kind at a time.
    engine::Ref<engine::Tween> _squash;
    engine::Ref<engine::Tween> _tremble;
    engine::Ref<engine::Tween> _lift;
    engine::Ref<engine::Tween> _widening;
};
