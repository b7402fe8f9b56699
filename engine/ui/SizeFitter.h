#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

enum class FitMode { Unconstrained, MinimumSize, PreferredSize };

/// Makes its own rectangle as large as its contents need.
class SizeFitter : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    FitMode HorizontalFit() const { return _horizontalFit; }
    void SetHorizontalFit(FitMode mode);
    FitMode VerticalFit() const { return _verticalFit; }
    void SetVerticalFit(FitMode mode);

    /// Part of the layout pass.
    virtual void Fit(Axis axis);

protected:
    FitMode ModeOf(Axis axis) const { return axis == Axis::Horizontal ? _horizontalFit : _verticalFit; }
    /// By the mode; none when it leaves the size alone.
    std::optional<float> FittedSize(Axis axis) const;
    /// Also has the group around it laid out again in the next frame.
    void Resize(Axis axis, float size);

private:
    FitMode _horizontalFit = FitMode::Unconstrained;
    FitMode _verticalFit = FitMode::Unconstrained;
};

}  // namespace engine
