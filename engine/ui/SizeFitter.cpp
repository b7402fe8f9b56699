/*
 * Gives a rectangle its minimum or preferred size along each axis, as measured by the layout.
 * While enabled, it is announced to its rectangle and watched by the layout. Changing a mode only
 * marks the rectangle; the size itself changes in Fit.
 */
#include "engine/ui/SizeFitter.h"

#include "engine/ui/Layout.h"

namespace engine {

void SizeFitter::OnEnabled() {
    Rectangle::Of(*this).Announce(&Rectangle::Neighbours::fitter, this);
    Layout::Watch(*this);
}

void SizeFitter::OnDisabled() {
    Layout::Unwatch(*this);
    Rectangle::Of(*this).Withdraw(&Rectangle::Neighbours::fitter, this);
}

void SizeFitter::SetHorizontalFit(FitMode mode) {
    _horizontalFit = mode;
    Layout::Mark(Rectangle::Of(*this));
}

void SizeFitter::SetVerticalFit(FitMode mode) {
    _verticalFit = mode;
    Layout::Mark(Rectangle::Of(*this));
}

void SizeFitter::Fit(LayoutAxis axis) {
    // An unconstrained axis yields no size and keeps its present one.
    if (const auto size = FittedSize(axis)) Resize(axis, *size);
}

std::optional<float> SizeFitter::FittedSize(LayoutAxis axis) const {
    const Rectangle& rectangle = Rectangle::Of(*this);
    const FitMode mode = ModeOf(axis);
    if (mode == FitMode::MinimumSize) return Layout::Minimum(rectangle, axis);
    if (mode == FitMode::PreferredSize) return Layout::Preferred(rectangle, axis);
    return std::nullopt;
}

void SizeFitter::Resize(LayoutAxis axis, float size) { Rectangle::Of(*this).SetSize(axis, size); }

}  // namespace engine
