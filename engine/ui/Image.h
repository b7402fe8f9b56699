#pragma once

#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// Sliced keeps the sprite's border as it is and stretches the rest.
enum class ImageKind { Simple, Sliced, Tiled, Filled };
enum class FillMethod { Horizontal, Vertical, Radial };
enum class FillStart { Left, Right, Bottom, Top };

/// Shows a sprite; without one, a plain rectangle.
class Image : public Graphic {
public:
    engine::Sprite* Sprite() const { return _sprite; }
    void SetSprite(engine::Sprite* sprite);
    /// Shown in place of the sprite while it is set.
    void SetSpriteInstead(engine::Sprite* sprite);
    engine::Sprite* ShownSprite() const { return _spriteInstead ? _spriteInstead : _sprite; }

    ImageKind Kind() const { return _kind; }
    void SetKind(ImageKind kind) { Change(_kind, kind); }
    /// Whether a sliced image draws its middle.
    bool FillsCenter() const { return _fillsCenter; }
    void SetFillsCenter(bool fills) { Change(_fillsCenter, fills); }
    bool PreservesAspect() const { return _preservesAspect; }
    void SetPreservesAspect(bool preserves) { Change(_preservesAspect, preserves); }

    // For the filled kind: how much is there, from 0 to 1, and where it begins.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { Change(_fillAmount, Clamp01(amount)); }
    engine::FillMethod FillMethod() const { return _fillMethod; }
    void SetFillMethod(engine::FillMethod method) { Change(_fillMethod, method); }
    engine::FillStart FillStart() const { return _fillStart; }
    void SetFillStart(engine::FillStart start) { Change(_fillStart, start); }
    bool FillsClockwise() const { return _fillsClockwise; }
    void SetFillsClockwise(bool clockwise) { Change(_fillsClockwise, clockwise); }

    /// How many pixels of the sprite one unit of the canvas shows.
    float SpritePixelsPerUnit() const;
    bool HasBorder() const;
    /// The widths of the border on the element: it shrinks where there is no room for it.
    Vector4 DrawnBorder() const;
    /// Makes the element as large as the sprite's pixels say.
    virtual void SetNativeSize();

    float MinimumSize(LayoutAxis axis) const override { return 0; }
    float PreferredSize(LayoutAxis axis) const override;

protected:
    Texture* Picture() const override;
    void Populate(MeshBuilder& mesh) override;

    /// Where a simple image draws its sprite.
    Rect DrawnArea() const;

private:
    template <class T>
    void Change(T& field, const T& value) {
        if (field == value) return;
        field = value;
        MarkVerticesDirty();
    }
    void AddSliced(MeshBuilder& mesh) const;
    void AddTiled(MeshBuilder& mesh) const;
    void AddFilled(MeshBuilder& mesh) const;
    void AddFan(MeshBuilder& mesh, const Rect& area, const Rect& uv) const;

    Ref<engine::Sprite> _sprite;
    ImageKind _kind = ImageKind::Simple;
    bool _fillsCenter = true;
    bool _preservesAspect = false;
    float _fillAmount = 1;
    engine::FillMethod _fillMethod = engine::FillMethod::Horizontal;
    engine::FillStart _fillStart = engine::FillStart::Left;
    bool _fillsClockwise = true;
    Ref<engine::Sprite> _spriteInstead;
};

}  // namespace engine
