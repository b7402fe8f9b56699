#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/MeshBuilder.h"

namespace engine {

class Graphic;

/// Stands beside a graphic and rewrites its mesh whenever that was rebuilt. Several work in their order.
class MeshEffect : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void ModifyMesh(MeshBuilder& mesh) = 0;

protected:
    /// None when there is no running one.
    Graphic* Target() const;
    /// To be called when a setting changed.
    void MarkVerticesDirty();

private:
    void TellTarget() const;
};

}  // namespace engine
