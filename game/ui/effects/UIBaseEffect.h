#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/MeshEffect.h"

namespace Lumet::UGUI::Effects {

/// Base of effects that change all triangles of a graphic. Each triangle has three vertices of its own, so a
/// quad has six.
class UIBaseEffect : public engine::MeshEffect {
public:
    using Vertices = std::vector<engine::UiVertex>;

    void ModifyMesh(engine::MeshBuilder& mesh) final;

protected:
    virtual void ModifyVertices(Vertices& vertices) = 0;

    /// The rectangle of the graphic, in its own units.
    engine::Rect Area() const { return Target()->Frame()->LocalRect(); }
    template <class T>
    void Change(T& setting, const T& value) {
        if (setting == value) return;
        setting = value;
        MarkVerticesDirty();
    }
};

}  // namespace Lumet::UGUI::Effects
