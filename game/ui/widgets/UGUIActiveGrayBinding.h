#pragma once

#include "engine/ui/Graphic.h"
#include "game/ui/binding/BooleanBinding.h"

/// Draws a picture in grey while something is true.
class UGUIActiveGrayBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Graphic> graphic;  // by default the one beside it

protected:
    void ApplyNewValue(bool value) override;

private:
    engine::Ref<engine::Material> _grayMat;
};
