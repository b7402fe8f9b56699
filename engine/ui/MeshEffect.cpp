/*
 * Tells the graphic beside an effect when the effect is switched on or off or has changed. The
 * graphic is looked up each time, and without one nothing happens.
 */
#include "engine/ui/MeshEffect.h"

#include "engine/ui/Graphic.h"

namespace engine {

void MeshEffect::OnEnabled() { TellTarget(); }
void MeshEffect::OnDisabled() { TellTarget(); }

void MeshEffect::TellTarget() const {
    if (Graphic* graphic = Target()) graphic->MarkEffectsDirty();
}

Graphic* MeshEffect::Target() const {
    const Rectangle* rectangle = Rectangle::Of(Object());
    return rectangle ? rectangle->Beside().graphic : nullptr;
}

void MeshEffect::MarkVerticesDirty() {
    if (Graphic* graphic = Target()) graphic->MarkVerticesDirty();
}

}  // namespace engine
