#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/MeshBuilder.h"

namespace engine {

class Graphic;

/// Changes the mesh of the graphic on the same object whenever that was built. Several effects work in the
/// order of the components.
class MeshEffect : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void ModifyMesh(MeshBuilder& mesh) = 0;

protected:
    /// The graphic on the same object; none while that is switched off.
    Graphic* Target() const;
    /// Must be called when a setting of the effect has changed.
    void MarkVerticesDirty();

private:
    void TellTarget() const;
};

}  // namespace engine
