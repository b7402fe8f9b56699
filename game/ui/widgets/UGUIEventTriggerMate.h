#pragma once

#include "engine/ui/EventTrigger.h"
#include "engine/ui/Graphic.h"

/// Tints a graphic while a finger is on it. By default it uses the graphic and the events of this object.
/// For scripts.
class UGUIEventTriggerMate : public engine::Component {
public:
    engine::Ref<engine::EventTrigger> trigger;
    engine::Ref<engine::Graphic> graphic;
    engine::Color pressedColor;
    engine::Color releasedColor;

    void Start() override;
    void OnDisabled() override { OnReleased({}); }
    void OnDestroyed() override;

private:
    void OnPressed(const engine::PointerEvent& event) { Show(pressedColor); }
    void OnReleased(const engine::PointerEvent& event) { Show(releasedColor); }
    void Show(const engine::Color& color) {
        if (graphic) graphic->SetColor(color);
    }
};
