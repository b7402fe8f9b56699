#pragma once

#include "engine/ui/Graphic.h"

namespace engine {

/// Shows a texture, or a part of it.
class RawImage : public Graphic {
public:
    engine::Texture* Texture() const { return _texture; }
    void SetTexture(engine::Texture* texture);
    /// The part as fractions of the texture. Beyond 1 a texture that can repeat does so.
    const Rect& Coordinates() const { return _coordinates; }
    void SetCoordinates(const Rect& coordinates);

    /// Gives the element the size of the visible part of the texture.
    void SetNativeSize();

protected:
    engine::Texture* Picture() const override { return _texture; }
    void Populate(MeshBuilder& mesh) override;

private:
    Ref<engine::Texture> _texture;
    Rect _coordinates = {0, 0, 1, 1};
};

}  // namespace engine
