#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/MeshBuilder.h"

namespace engine {

class Graphic;

/// Stands beside a graphic and rewrites its mesh whenever that was rebuilt. Several effects work in the order
/// of the components.
class MeshEffect : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void ModifyMesh(MeshBuilder& mesh) = 0;

protected:
    /// The graphic beside it; none while that is switched off.
    Graphic* Target() const;
    /// To be called when a setting of the effect changed.
    void MarkVerticesDirty();

private:
    void TellTarget() const;
};

}  // namespace engine
