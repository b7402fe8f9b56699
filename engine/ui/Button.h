/*
 * Turns a click on a control that can be used into an event.
 */
#pragma once

#include "engine/ui/Control.h"

namespace engine {

class Button : public Control, public IPointerClick {
public:
    ClickEvent Clicked;

    void OnPointerClick(const PointerEvent& event) override {
        if (IsInteractable()) Clicked.Invoke();
    }
};

}  // namespace engine
