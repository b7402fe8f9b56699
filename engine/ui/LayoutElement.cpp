#include "engine/ui/LayoutElement.h"

#include "engine/ui/Layout.h"

namespace engine {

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
