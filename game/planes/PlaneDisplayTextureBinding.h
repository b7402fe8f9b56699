#pragma once

#include "game/ui/binding/ImageBindings.h"

/// Shows a plane's picture; the model has the plane's name.
class PlaneDisplayTextureBinding : public UGUIRawImageBinding {
protected:
    void ApplyNewValue(const engine::Text& name) override;
};
