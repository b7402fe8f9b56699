#pragma once

#include "engine/core/Event.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/effects/UIParticleSystem.h"

/// The animated press on the page that makes equipment.
class EquipmentPress : public engine::Component {
public:
    engine::Ref<engine::Rectangle> head;
    engine::Ref<engine::Rectangle> bed;
    engine::Ref<engine::SceneObject> blank;  // the workpiece
    engine::Ref<engine::SceneObject> heat;   // the glow of the workpiece
    engine::Ref<UIParticleSystem> sparks;
    /// How far the head falls, in units of the page.
    float reach = 100;
    engine::Event<> Struck;

    /// Strikes several times. At the end the press is open and empty.
    void Work();
    /// Opens the press, with a new workpiece in it.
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
