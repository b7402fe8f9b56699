#pragma once

#include "engine/ui/HitShape.h"
#include "engine/ui/Image.h"

namespace UGUIExtension {

/// A graphic that draws nothing, but can be touched.
class EmptyGraphic : public engine::Graphic {
protected:
    void Populate(engine::MeshBuilder& mesh) override {}
};

}  // namespace UGUIExtension

namespace UGUIExtend {

/// An image that can be reflected: half a drawing, or a quarter of it, makes a symmetric picture. It can also
/// be drawn reversed, show a frame alone, be hidden without being switched off, and be touched beyond its
/// edges or only within its outline. For scripts.
class AdvancedImage : public engine::Image {
public:
    // Which part of the picture the drawing is: the left half, the upper half, or with both the upper left
    // quarter.
    bool horizontalMirror() const { return _horizontalMirror; }
    void SethorizontalMirror(bool mirror) { Change(_horizontalMirror, mirror); }
    bool verticalMirror() const { return _verticalMirror; }
    void SetverticalMirror(bool mirror) { Change(_verticalMirror, mirror); }
    // Whether the picture is drawn from right to left, or upside down.
    bool horizontalFlip() const { return _horizontalFlip; }
    void SethorizontalFlip(bool flip) { Change(_horizontalFlip, flip); }
    bool verticalFlip() const { return _verticalFlip; }
    void SetverticalFlip(bool flip) { Change(_verticalFlip, flip); }
    /// When the image does not fill its middle, it still draws these shares of it: left, bottom, right, top.
    const engine::Vector4& fillBorders() const { return _fillBorders; }
    void SetfillBorders(const engine::Vector4& borders) { Change(_fillBorders, borders); }
    /// Whether the sprite's outline is drawn in place of a rectangle. Then nothing is reflected.
    bool useSpriteMesh() const { return _useSpriteMesh; }
    void SetuseSpriteMesh(bool use) { Change(_useSpriteMesh, use); }
    bool enabledPopulateMesh() const { return _enabledPopulateMesh; }
    void SetenabledPopulateMesh(bool enabled) { Change(_enabledPopulateMesh, enabled); }

    /// An invisible image keeps its place and goes on working.
    bool visible() const { return _visible; }
    void Setvisible(bool visible);

    // Where the image can be touched. A scale above 1 adds an area beyond its edges.
    engine::Vector2 hitScale = engine::Vector2::One;
    engine::Ref<engine::HitShape> hitArea;
    bool useSpriteHitArea = false;

    void OnCreated() override;
    void OnEnabled() override;
    void SetCatchesInput(bool catches) override;
    bool IsHit(const engine::Vector2& screenPoint, const engine::Camera* camera) const override;
    void SetNativeSize() override;

protected:
    void Populate(engine::MeshBuilder& mesh) override;

private:
    template <class T>
    void Change(T& setting, const T& value) {
        if (setting == value) return;
        setting = value;
        MarkVerticesDirty();
    }
    void CreatExpandHitArea();
    void AddCells(engine::MeshBuilder& mesh) const;
    void AddBorders(engine::MeshBuilder& mesh, const engine::Rect& area, const engine::Rect& uv) const;
    void AddOutline(engine::MeshBuilder& mesh) const;
    /// The scale from the sprite's outline to the element.
    engine::Vector2 OutlineScale() const;
    bool IsWithinOutline(const engine::Vector2& point) const;

    bool _horizontalMirror = false;
    bool _verticalMirror = false;
    bool _horizontalFlip = false;
    bool _verticalFlip = false;
    engine::Vector4 _fillBorders;
    bool _useSpriteMesh = false;
    bool _enabledPopulateMesh = true;
    bool _visible = true;
    engine::Ref<UGUIExtension::EmptyGraphic> _expandGraphic;
};

}  // namespace UGUIExtend
