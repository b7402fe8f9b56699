/*
 * Adjusts an element once, in Start, from the screen's aspect ratio; a later resize has no effect.
 * The first two adapters compare the ratio with references set on them, the other two look up a
 * value by band through ValueForScreen. The changes build on the element's current position or
 * scale, so a second run would add to the first.
 */
#include "game/ui/widgets/AspectAdapters.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "engine/ui/Rectangle.h"

using namespace engine;

namespace {

/// The value for the band in which the screen lies. A screen exactly on a split belongs to the band above it.
template <class T>
T ValueForScreen(const std::vector<float>& splits, const std::vector<T>& values, const T& otherwise) {
    // With n splits there are n + 1 bands, so any other count would let the index run past the
    // values. The callers pass zero or one as the fallback, which leaves the element as it is.
    if (splits.empty() || values.size() != splits.size() + 1) return otherwise;
    // With splits 1.5 and 2.0, an aspect of 1.4 gives index 0, 1.5 gives 1, and 2.1 gives 2, the
    // last value. The splits must ascend for this search.
    return values[static_cast<size_t>(std::ranges::upper_bound(splits, Screen::Aspect()) - splits.begin())];
}

}  // namespace

void ScreenAspectAdapterCondition::Adapt(float screenAspectRatio, SceneObject* transform) const {
    // Equality is exact: a reference of 1.78 does not match a 1920 x 1080 screen, whose ratio is
    // 1.7777….
    const CheckType found = reference < screenAspectRatio   ? CheckType::GREATER_THAN_REFERENCE
                            : screenAspectRatio < reference ? CheckType::LESS_THAN_REFERENCE
                                                            : CheckType::EQUAL_TO_REFERENCE;
    if (found == checkType) Do(transform);
}

void ScreenAspectAdapterCondition::Do(SceneObject* transform) const {
    const Vector3 place = transform->LocalPosition();
    transform->SetLocalPosition(isRelativePosition ? place * position : place + position);
    transform->SetLocalScale(isRelativeScale ? transform->LocalScale() * scale : scale);
}

void ScreenAspectAdapter::Start() {
    // The order matters, since a relative condition works on what the earlier ones left.
    for (const ScreenAspectAdapterCondition& condition : conditions)
        condition.Adapt(Screen::Aspect(), Object());
}

void UIItemScreenPosAdapter::Start() {
    if (Holds(Screen::Aspect())) Object()->SetLocalPosition(Object()->LocalPosition() + adaptOffset);
}

bool UIItemScreenPosAdapter::Holds(float aspect) const {
    switch (checkType) {
        case CHECK_TYPE::None:
            return false;
        case CHECK_TYPE::EQUAL_TO_REFERENCE:
            return aspect == condA;
        case CHECK_TYPE::GREATER_THAN_REFERENCE:
            return aspect > condA;
        case CHECK_TYPE::LESS_THAN_REFERENCE:
            return aspect < condA;
        case CHECK_TYPE::BETWEEN:
            return condA < aspect && aspect < condB;
    }
    return false;
}

void UIOffsetPosAdapter::Start() {
    Rectangle& frame = Rectangle::Of(*this);
    frame.SetAnchoredPosition(frame.AnchoredPosition() +
                              ValueForScreen(splitAspects, offsets, Vector2::Zero));
}

void UIOffsetScaleAdapter::Start() {
    Object()->SetLocalScale(Object()->LocalScale() * ValueForScreen(splitAspects, scales, 1.0f));
}
