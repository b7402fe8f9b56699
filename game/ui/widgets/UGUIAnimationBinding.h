#pragma once

#include "engine/animation/Animation.h"
#include "game/ui/binding/BooleanBinding.h"

/// Plays an animation when a value becomes true, and shows its end when it becomes false. For scripts.
class UGUIAnimationBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Animation> anim;  // by default that of this object

    void OnCreated() override;

protected:
    void ApplyNewValue(bool value) override;
};
