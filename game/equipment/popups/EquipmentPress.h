#pragma once

#include "engine/core/Event.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/effects/UIParticleSystem.h"

/// The press in which equipment is made, on a page.
class EquipmentPress : public engine::Component {
public:
    engine::Ref<engine::Rectangle> head;
    engine::Ref<engine::Rectangle> bed;
    engine::Ref<engine::SceneObject> blank;  // what it works on
    engine::Ref<engine::SceneObject> heat;   // how that glows
    engine::Ref<UIParticleSystem> sparks;
    /// How far the head falls.
    float reach = 100;
    engine::Event<> Struck;

    /// Strikes several times. At the end it is open, and nothing lies in it.
    void Work();
    /// It is open, with a new blank.
    void Rest();

    void OnCreated() override;

private:
    void Strike();
    void Open();
    engine::Ref<engine::Tween> MoveHead(float depth, float seconds, engine::Ease ease);

    engine::Vector2 _top;
    engine::Vector2 _bedPlace;
    engine::Ref<engine::Sequence> _work;
};
