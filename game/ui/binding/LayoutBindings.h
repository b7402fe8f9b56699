#pragma once

#include "engine/ui/GridLayout.h"
#include "engine/ui/LayoutElement.h"
#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/PollingBinding.h"

// These set the size and place of elements.

/// Sets the least width and height of an element in a layout. For scripts.
class UGUILayoutElementMinBinding : public UIBinding::PollingBinding<UIBinding::Vector2Binding> {
public:
    engine::Ref<engine::LayoutElement> LayoutElement;

protected:
    engine::Vector2 GetValue() override;
    void ApplyNewPollingValue(engine::Vector2 value) override;
};

class UGUIRectSizeBinding : public UIBinding::PollingBinding<UIBinding::Vector2Binding> {
public:
    engine::Ref<engine::Rectangle> _rect;

protected:
    engine::Vector2 GetValue() override;
    void ApplyNewPollingValue(engine::Vector2 value) override;
};

/// Scales its object. If a binding of the same object shows a picture, the picture's size is multiplied by x
/// instead.
class UGUILocalScaleBinding : public UIBinding::Vector3Binding {
public:
    /// Whether the object is scaled even when a binding shows a picture.
    bool changeScale = false;

protected:
    void ApplyNewValue(engine::Vector3 value) override;
};

/// Keeps its edges at one of two distances from its anchors. For scripts.
class ActiveAnchorBinding : public UIBinding::BooleanBinding {
public:
    struct RectValue {
        engine::Vector2 OffsetMin;
        engine::Vector2 OffsetMax;
    };

    /// Whether the content of this object's scroll view moves with the upper edge when it is scrolled near to
    /// an end.
    bool controlScroll = false;
    RectValue ActiveValue;
    RectValue DeactiveValue;
    engine::Ref<engine::Rectangle> RectTransform;

protected:
    void ApplyNewValue(bool value) override;

private:
    void MoveContent() const;
};

/// For scripts.
class ActiveLayoutElementValueBinding : public UIBinding::BooleanBinding {
public:
    /// -1 means that the value is not set.
    struct LayoutElementValue {
        float MinWidth = -1;
        float MinHeight = -1;
        float PreferredWidth = -1;
        float PreferredHeight = -1;
        float FlexibleWidth = -1;
        float FlexibleHeight = -1;
    };

    LayoutElementValue ActiveValue;
    LayoutElementValue DeactiveValue;
    engine::Ref<engine::LayoutElement> LayoutElement;

protected:
    void ApplyNewValue(bool value) override;
};

class ActiveRectSizeValueBinding : public UIBinding::BooleanBinding {
public:
    engine::Vector2 ActiveSize{100, 100};
    engine::Vector2 DeactiveSize{100, 100};
    engine::Ref<engine::Rectangle> RectTransform;

protected:
    void ApplyNewValue(bool value) override;
};

/// Divides its width into as many parts as the value says, and marks the end of each. `template` is the first
/// mark, a child of the grid of this object. For scripts.
class UGUIGridHorizontalBinding : public UIBinding::NumericBinding {
public:
    engine::Ref<engine::SceneObject> Template;

protected:
    void ApplyNewValue(double value) override;

private:
    void MakeCopies(int count);

    std::vector<engine::Ref<engine::SceneObject>> _copies;
};
