#pragma once

#include "engine/ui/Graphic.h"
#include "game/ui/binding/BooleanBinding.h"

/// Draws a picture in grey while a value is true.
class UGUIActiveGrayBinding : public UIBinding::BooleanBinding {
public:
    engine::Ref<engine::Graphic> graphic;  // by default that of this object

protected:
    void ApplyNewValue(bool value) override;

private:
    engine::Ref<engine::Material> _grayMat;
};
