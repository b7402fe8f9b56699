#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

enum class FitMode { Unconstrained, MinimumSize, PreferredSize };

/// Makes its rectangle as large as the contents need.
class SizeFitter : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    FitMode HorizontalFit() const { return _horizontalFit; }
    void SetHorizontalFit(FitMode mode);
    FitMode VerticalFit() const { return _verticalFit; }
    void SetVerticalFit(FitMode mode);

    /// Called for each axis while the layout runs.
    virtual void Fit(LayoutAxis axis);

protected:
    FitMode ModeOf(LayoutAxis axis) const {
        return axis == LayoutAxis::Horizontal ? _horizontalFit : _verticalFit;
    }
    /// The size by the mode; none when the mode does not change it.
    std::optional<float> FittedSize(LayoutAxis axis) const;
    void Resize(LayoutAxis axis, float size);

private:
    FitMode _horizontalFit = FitMode::Unconstrained;
    FitMode _verticalFit = FitMode::Unconstrained;
};

}  // namespace engine
