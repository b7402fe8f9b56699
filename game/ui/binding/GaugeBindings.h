#pragma once

#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Image.h"
#include "game/ui/binding/NumericBinding.h"

// What a share from 0 to 1 fills, moves or fades.

class UGUIFillAmountBinding : public UIBinding::CustomBoundsNumericBinding {
public:
    /// The image becomes one of the filled kind.
    engine::Ref<engine::Image> img;

protected:
    void ApplyNewValue(double value) override;
};

/// Moves along the middle of its parent, from the left to the right edge.
class UGUIPositionRateBinding : public UIBinding::SingleBinding {
public:
    /// Its own when none is set; that one is hung on the parent's top left corner, as this needs.
    engine::Ref<engine::Rectangle> rect;

protected:
    void Bind() override;
    void OnChange(bool forceChange) override;

private:
    UIBinding::Property<float>* _property = nullptr;
};

/// Fades a group, or the graphic when there is none. Without a value it is fully there.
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
