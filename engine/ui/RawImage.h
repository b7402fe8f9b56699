#pragma once

#include "engine/ui/Graphic.h"

namespace engine {

/// Shows a texture, or a part of it.
class RawImage : public Graphic {
public:
    engine::Texture* Texture() const { return _texture; }
    void SetTexture(engine::Texture* texture);
    /// Fractions of the texture; beyond 1 it repeats, where it can.
    const Rect& Coordinates() const { return _coordinates; }
    void SetCoordinates(const Rect& coordinates);

    /// Makes the element as large as the part of the texture that it shows.
    void SetNativeSize();

protected:
    engine::Texture* Picture() const override { return _texture; }
    void Populate(MeshBuilder& mesh) override;

private:
    Ref<engine::Texture> _texture;
    Rect _coordinates = {0, 0, 1, 1};
};

}  // namespace engine
