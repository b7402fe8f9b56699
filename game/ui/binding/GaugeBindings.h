#pragma once

#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Image.h"
#include "game/ui/binding/NumericBinding.h"

// These fill, move or fade an element by a share from 0 to 1.

class UGUIFillAmountBinding : public UIBinding::CustomBoundsNumericBinding {
public:
    /// The image is set to the filled kind.
    engine::Ref<engine::Image> img;

protected:
    void ApplyNewValue(double value) override;
};

/// Moves an element along the middle of its parent, from the left to the right edge.
class UGUIPositionRateBinding : public UIBinding::SingleBinding {
public:
    /// By default that of this object. It is anchored to the parent's top left corner.
    engine::Ref<engine::Rectangle> rect;

protected:
    void Bind() override;
    void OnChange(bool forceChange) override;

private:
    UIBinding::Property<float>* _property = nullptr;
};

/// Fades a group, or the graphic when there is none. Without a value the element is fully visible. For
/// scripts.
class UGUISimpleAplhaBinding : public UIBinding::SingleBinding {
public:
    engine::Ref<engine::GroupOpacity> canvasGroup;
    engine::Ref<engine::Graphic> graphic;

protected:
    void Bind() override;
    void OnChange(bool forceChange) override;

private:
    UIBinding::Property<float>* _property = nullptr;
};
