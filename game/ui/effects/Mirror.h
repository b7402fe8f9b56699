#pragma once

#include "engine/ui/Image.h"
#include "game/ui/effects/UIBaseEffect.h"

namespace Lumet::UGUI::Effects {

/// Makes a graphic symmetric: it is drawn in the left half, the lower half or the left lower quarter of its
/// rectangle, and reflections fill the rest. Sliced images keep their borders; of tiled ones every other tile
/// is reflected.
class Mirror : public UIBaseEffect {
public:
    enum class MirrorType { Horizontal, Vertical, Quarter };

    MirrorType mirrorType() const { return _mirrorType; }
    void SetMirrorType(MirrorType type) { Change(_mirrorType, type); }
    /// Gives the graphic the size of the sprite with its reflections.
    void SetNativeSize();

protected:
    void ModifyVertices(Vertices& vertices) override;

private:
    bool IsMirrored(engine::LayoutAxis axis) const;
    void DrawSimple(Vertices& vertices, const engine::Vector4& border) const;
    void DrawTiled(Vertices& vertices, const engine::Image& image) const;

    MirrorType _mirrorType = MirrorType::Horizontal;
};

}  // namespace Lumet::UGUI::Effects
