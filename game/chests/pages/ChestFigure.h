#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RawImage.h"
#include "game/ui/effects/UIParticleSystem.h"

/// The animated chest that the player opens: it falls, trembles and bursts open. Its parts are in the
/// template ChestFigure.
class ChestFigure : public engine::Component {
public:
    engine::Ref<engine::Rectangle> body;
    engine::Ref<engine::RawImage> box;
    engine::Ref<engine::RawImage> lid;
    engine::Ref<engine::Graphic> shadow;
    engine::Ref<engine::Graphic> light;  // light inside the chest, which comes out where the lid lifts
    engine::Ref<engine::Graphic> beam;
    engine::Ref<engine::Graphic> wave;  // a wave that runs over the floor
    engine::Ref<UIParticleSystem> dust;
    engine::Ref<UIParticleSystem> stars;

    /// Shows the chest closed, and in its place.
    void Show(int chestId);
    /// Lets the chest fall. The routine ends when it hits the ground.
    engine::Routine Fall();
    /// Shakes the chest; 1 is strong.
    void Tremble(float strength);
    void Burst(const engine::Color& color);
    /// Sets the colour of the light to that of the next reward.
    void Shine(const engine::Color& color);
    /// Lets the chest and its light grow, until a reward flies out.
    void Swell(float seconds);
    void Recoil();

private:
    /// Presses the chest together by this share, then lets it swing back.
    void Squash(float share);
    void Play(engine::Ref<engine::Tween>& motion, engine::Tween* next);

    // Each of these replaces the last one of its kind.
    engine::Ref<engine::Tween> _squash;
    engine::Ref<engine::Tween> _tremble;
    engine::Ref<engine::Tween> _lift;
    engine::Ref<engine::Tween> _widening;
};
