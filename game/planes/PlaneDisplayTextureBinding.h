#pragma once

#include "game/ui/binding/ImageBindings.h"

/// Shows the picture of a plane by its name.
class PlaneDisplayTextureBinding : public UGUIRawImageBinding {
protected:
    void ApplyNewValue(const engine::Text& name) override;
};
