/*
 * Makes the element known to its rectangle while it is enabled, and marks the layout when a value
 * really changes. Nothing is laid out here: the mark only makes the next pass read the values
 * again.
 */
#include "engine/ui/LayoutElement.h"

#include "engine/ui/Layout.h"

namespace engine {

void LayoutElement::OnEnabled() {
    Rectangle::Of(*this).Announce(&Rectangle::Neighbours::element, this);
    MarkLayout();
}

void LayoutElement::OnDisabled() {
    Rectangle::Of(*this).Withdraw(&Rectangle::Neighbours::element, this);
    MarkLayout();
}

void LayoutElement::SetIgnoresLayout(bool ignores) {
    if (_ignoresLayout == ignores) return;
    _ignoresLayout = ignores;
    MarkLayout();
}

void LayoutElement::Set(float& field, float value) {
    if (field == value) return;
    field = value;
    MarkLayout();
}

void LayoutElement::MarkLayout() {
    if (Rectangle* rectangle = Rectangle::Of(Object())) Layout::Mark(*rectangle);
}

}  // namespace engine
