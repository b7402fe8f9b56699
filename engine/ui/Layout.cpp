/*
 * Collects rectangles whose layout is outdated and lays them out in one pass per Run. A mark
 * climbs to the outermost of the groups that directly enclose a rectangle, and Run then rebuilds
 * these roots from the outside in. Each rebuild finishes the horizontal axis before it starts the
 * vertical one. The lists and the flag below are shared by all callers.
 */
#include "engine/ui/Layout.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/SizeFitter.h"

namespace engine {

namespace {
// Run swaps this list with the next one, so a mark made during a pass lands here and waits.
std::vector<Ref<Rectangle>> marked;
std::vector<Ref<Rectangle>> current;  // kept, so that a pass needs no new memory
bool isRunning = false;

// The size is the one last seen by MarkResized. The pointer does not own the component, which
// therefore has to be unwatched before it goes.
struct Watched {
    const Component* component;
    Vector2 size;
};
std::vector<Watched> watched;

// An element's answer of 0 or more wins, so even 0 hides the contents. With -1 from the element,
// 120 from the graphic and -1 from the group, the result is 120.
template <class Read>
float Ask(const Rectangle& rectangle, Read read) {
    const auto& beside = rectangle.Beside();
    const float wanted = beside.element ? read(*beside.element) : -1;
    if (wanted >= 0) return wanted;
    return std::max(
        {0.0f, beside.graphic ? read(*beside.graphic) : 0, beside.group ? read(*beside.group) : 0});
}

/// Visits the children by their indices, since a game's own group may change the list meanwhile.
void ForChildren(const Rectangle& rectangle, LayoutAxis axis, void (*visit)(Rectangle&, LayoutAxis)) {
    const auto& children = rectangle.Object()->Children();
    for (size_t i = 0; i < children.size(); ++i)
        if (Rectangle* child = Rectangle::Of(children[i]); child && children[i]->IsActive())
            visit(*child, axis);
}

/// The size of a fitted rectangle has to be known before the group around it is measured.
void Measure(Rectangle& rectangle, LayoutAxis axis) {
    ForChildren(rectangle, axis, Measure);
    if (LayoutGroup* group = rectangle.Beside().group) Contain([&] { group->Measure(axis); }, group);
    if (SizeFitter* fitter = rectangle.Beside().fitter) Contain([&] { fitter->Fit(axis); }, fitter);
}

// The group goes first, because its children need their own sizes before they can place what is
// inside them.
void Place(Rectangle& rectangle, LayoutAxis axis) {
    if (LayoutGroup* group = rectangle.Beside().group) Contain([&] { group->Place(axis); }, group);
    ForChildren(rectangle, axis, Place);
}

int DepthOf(const Rectangle& rectangle) {
    int depth = 0;
    for (const SceneObject* object = rectangle.Object(); object; object = object->Parent()) ++depth;
    return depth;
}
}  // namespace

bool Layout::IsRunning() { return isRunning; }

void Layout::Mark(Rectangle& rectangle) {
    Rectangle* root = &rectangle;
    // The climb ends at the first parent without a group, even if there is another group further
    // up.
    for (Rectangle* above = root->Parent(); above && above->Beside().group; above = above->Parent())
        root = above;
    if (!root->Beside().group && !root->Beside().fitter) return;
    if (std::find(marked.begin(), marked.end(), root) == marked.end()) marked.push_back(root);
}

void Layout::RebuildNow(Rectangle& rectangle) {
    const Vector2 size = rectangle.Size();
    // The old value is put back at the end, since a rebuild may be called within a running pass.
    const bool wasRunning = std::exchange(isRunning, true);
    for (LayoutAxis axis : {LayoutAxis::Horizontal, LayoutAxis::Vertical}) {
        Measure(rectangle, axis);
        Place(rectangle, axis);
    }
    isRunning = wasRunning;
    Rectangle* parent = rectangle.Parent();
    // A fitter may have changed the size, which the group around this rectangle has not taken into
    // account yet.
    if (parent && rectangle.Size() != size) Mark(*parent);
}

void Layout::Run() {
    // This may add marks, so it has to come before the check for an empty list.
    MarkResized();
    if (marked.empty()) return;
    std::swap(marked, current);
    // Outer roots come first, as they may still resize the inner ones.
    std::stable_sort(current.begin(), current.end(),
                     [](const auto& a, const auto& b) { return DepthOf(*a) < DepthOf(*b); });
    for (const auto& rectangle : current)
        if (rectangle && rectangle->Object()->IsActive()) RebuildNow(*rectangle);
    current.clear();
}

// Sizes that a pass itself changes are noticed here at the next Run, which marks those rectangles
// once more.
void Layout::MarkResized() {
    for (Watched& each : watched) {
        Rectangle& rectangle = Rectangle::Of(*each.component);
        const Vector2 size = rectangle.Size();
        if (size == each.size) continue;
        each.size = size;
        Mark(rectangle);
    }
}

void Layout::Watch(const Component& component) {
    Rectangle& rectangle = Rectangle::Of(component);
    watched.push_back({&component, rectangle.Size()});
    Mark(rectangle);
}

void Layout::Unwatch(const Component& component) {
    std::erase_if(watched, [&](const Watched& each) { return each.component == &component; });
    Mark(Rectangle::Of(component));
}

void Layout::Reset() {
    marked.clear();
    watched.clear();
}

float Layout::Minimum(const Rectangle& rectangle, LayoutAxis axis) {
    return Ask(rectangle, [&](const LayoutSource& source) { return source.MinimumSize(axis); });
}

float Layout::Preferred(const Rectangle& rectangle, LayoutAxis axis) {
    // If an element sets only a minimum of 100 and its text prefers 80, the result is 100.
    return std::max(Minimum(rectangle, axis),
                    Ask(rectangle, [&](const LayoutSource& source) { return source.PreferredSize(axis); }));
}

float Layout::Flexible(const Rectangle& rectangle, LayoutAxis axis) {
    return Ask(rectangle, [&](const LayoutSource& source) { return source.FlexibleSize(axis); });
}

}  // namespace engine
