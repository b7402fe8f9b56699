#pragma once

#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

namespace engine {

/// Sliced images keep the sprite's border, and stretch the rest.
enum class ImageKind { Simple, Sliced, Tiled, Filled };
enum class FillMethod { Horizontal, Vertical, Radial };
enum class FillStart { Left, Right, Bottom, Top };

/// Shows a sprite, or without one a plain rectangle.
class Image : public Graphic {
public:
    engine::Sprite* Sprite() const { return _sprite; }
    void SetSprite(engine::Sprite* sprite);
    /// Sets a sprite that is shown instead of the image's own one; none ends that.
    void SetSpriteInstead(engine::Sprite* sprite);
    engine::Sprite* ShownSprite() const { return _spriteInstead ? _spriteInstead : _sprite; }

    ImageKind Kind() const { return _kind; }
    void SetKind(ImageKind kind) { Change(_kind, kind); }
    /// Whether a sliced image draws its middle.
    bool FillsCenter() const { return _fillsCenter; }
    void SetFillsCenter(bool fills) { Change(_fillsCenter, fills); }
    bool PreservesAspect() const { return _preservesAspect; }
    void SetPreservesAspect(bool preserves) { Change(_preservesAspect, preserves); }

    // For filled images: how much is visible, from 0 to 1, and where it begins.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { Change(_fillAmount, Clamp01(amount)); }
    engine::FillMethod FillMethod() const { return _fillMethod; }
    void SetFillMethod(engine::FillMethod method) { Change(_fillMethod, method); }
    engine::FillStart FillStart() const { return _fillStart; }
    void SetFillStart(engine::FillStart start) { Change(_fillStart, start); }
    bool FillsClockwise() const { return _fillsClockwise; }
    void SetFillsClockwise(bool clockwise) { Change(_fillsClockwise, clockwise); }

    /// How many pixels of the sprite fall on one unit of the canvas.
    float SpritePixelsPerUnit() const;
    bool HasBorder() const;
    /// The widths of the border on the element. They are smaller when there is not enough room.
    Vector4 DrawnBorder() const;
    /// Gives the element the size of the sprite in pixels.
    virtual void SetNativeSize();

    float MinimumSize(LayoutAxis axis) const override { return 0; }
    float PreferredSize(LayoutAxis axis) const override;

protected:
    Texture* Picture() const override;
    void Populate(MeshBuilder& mesh) override;

    /// The area in which a simple image draws its sprite.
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
