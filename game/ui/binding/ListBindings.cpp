/*
 * Shows a collection as rows in two ways. ItemCollectionBinding subscribes to the collection and
 * reports the items already in it as inserts, so subclasses need only one path.
 * UGUIItemCollectionBinding creates or destroys a child at each event. UGUILoopItemBinding only
 * notes that something changed; LateUpdate then sets the content's length and ShowRows spreads a
 * few rows over the visible indexes, as it also does on each scroll.
 */
#include "game/ui/binding/ListBindings.h"

#include "engine/core/Log.h"
#include "engine/scene/Instantiate.h"

using namespace engine;

namespace UIBinding {

void ItemCollectionBinding::Bind() {
    if (!Template) return Log::Error("Template is Null", this);
    _collection = FindCollection(Path);
    if (!_collection) return;
    _collection->OnItemInsert.Add({this, &ItemCollectionBinding::OnItemInsert});
    _collection->OnItemRemove.Add({this, &ItemCollectionBinding::OnItemRemove});
    _collection->OnItemsClear.Add({this, &ItemCollectionBinding::OnItemsClear});
    for (int i = 0; i < _collection->ItemsCount(); ++i) OnItemInsert(i, _collection->GetBaseItem(i));
}

void ItemCollectionBinding::Unbind() {
    if (!_collection) return;
    _collection->OnItemInsert.Remove({this, &ItemCollectionBinding::OnItemInsert});
    _collection->OnItemRemove.Remove({this, &ItemCollectionBinding::OnItemRemove});
    _collection->OnItemsClear.Remove({this, &ItemCollectionBinding::OnItemsClear});
    // Cleared before OnItemsClear, so that the loop list counts 0 items at its next LateUpdate and
    // hides its rows.
    _collection = {};
    OnItemsClear();
}

ItemModelView* ItemCollectionBinding::CreateRow(int number) {
    SceneObject* row = Instantiate(Template->root, Object());
    row->SetName(Template->root->Name() + "_" + std::to_string(number));
    auto* view = row->Get<ItemModelView>();
    return view ? view : row->Add<ItemModelView>();
}

}  // namespace UIBinding

void UGUIItemCollectionBinding::OnItemInsert(int position, UIBinding::ItemContext* item) {
    UIBinding::ItemModelView* row = CreateRow(position);
    row->Object()->SetLocalScale(LocalScale);
    // Keeps the child index equal to the position in the list, which OnItemRemove relies on.
    row->Object()->SetChildIndex(position);
    row->SetContext(item);
}

void UGUIItemCollectionBinding::OnItemRemove(int position) { Object()->Child(position)->DestroyNow(); }

// The loop ends only because DestroyNow lowers the child count at once.
void UGUIItemCollectionBinding::OnItemsClear() {
    while (Object()->ChildCount() > 0) Object()->Child(0)->DestroyNow();
}

void UGUILoopItemBinding::Bind() {
    _scroll = Object()->GetInParents<ScrollView>();
    if (!_scroll) return Log::Error("this list lies in no scroll view", this);
    ItemCollectionBinding::Bind();
    if (!_collection) return;
    _way = _scroll->vertical ? LayoutAxis::Vertical : LayoutAxis::Horizontal;
    _scroll->ValueChanged.Add({this, &UGUILoopItemBinding::OnScroll});
}

void UGUILoopItemBinding::Unbind() {
    if (_scroll) _scroll->ValueChanged.Remove({this, &UGUILoopItemBinding::OnScroll});
    ItemCollectionBinding::Unbind();
}

// Pages fill their lists item by item. All changes of a frame are shown together.
void UGUILoopItemBinding::LateUpdate() {
    if (!_isOutdated) return;
    _isOutdated = false;
    // Rounds up: 10 items in 3 columns need (10 + 2) / 3 = 4 lines. With rows of 100 and a spacing
    // of 10 they are 4 * 110 - 10 = 430 long, as no space follows the last. An empty list would
    // give -10, hence the lower limit of 0.
    const int lines = (ItemsCount() + Columns - 1) / Columns;
    Rectangle::Of(*this).SetSize(_way, std::max(0.0f, static_cast<float>(lines) * Step() - Spacing));
    ShowRows();
}

void UGUILoopItemBinding::ShowRows() {
    const Rectangle& window = _scroll->viewport ? *_scroll->viewport : Rectangle::Of(*_scroll);
    AddRows(window);
    // With 250 hidden, a step of 110 and 3 columns, two whole lines are out of view and item 6
    // comes first. Content pulled past its beginning gives a negative length, which counts as 0.
    const int first = std::max(0, static_cast<int>(HiddenLength(window) / Step())) * Columns;
    const int count = static_cast<int>(_rows.size());
    // The remainder keeps an item in its row while the number of rows stays the same. With 12
    // rows, going from items 6-17 to 9-20 changes only rows 6 to 8, which take items 18 to 20.
    for (int index = first; index < first + count; ++index) Show(_rows[index % count], index);
}

void UGUILoopItemBinding::AddRows(const Rectangle& window) {
    // One line more than fits, because the window can cut a line at both ends: a window of 500
    // with a step of 110 needs 5 + 1 lines. Rows are not removed when the list shrinks; Show hides
    // those without an item.
    const int lines = static_cast<int>(std::ceil(Along(window.Size(), _way) / Step())) + 1;
    const int needed = std::min(lines * Columns, ItemsCount());
    for (int i = static_cast<int>(_rows.size()); i < needed; ++i) _rows.push_back({CreateRow(i)});
}

void UGUILoopItemBinding::Show(Row& row, int index) {
    UIBinding::ItemContext* item = _collection ? _collection->GetBaseItem(index) : nullptr;
    row.view->Object()->SetActive(item);
    if (!item) return;
    // Place and item are checked separately: after an insertion the same index can hold another
    // item, which needs new bindings but no move.
    if (row.index != index) Place(Rectangle::Of(*row.view), index);
    row.index = index;
    if (row.view->Context() != item) row.view->SetContext(item);
}

void UGUILoopItemBinding::Place(Rectangle& row, int index) const {
    row.PlaceFromEdge(_way, static_cast<float>(index / Columns) * Step(), Along(Design().Size(), _way));
    // The place across the direction of scrolling, from the left or the top.
    const LayoutAxis axis = Across(_way);
    // Anchors count from the bottom, so columns are mirrored when scrolling sideways, to put the
    // first item at the top.
    const int column = _way == LayoutAxis::Vertical ? index % Columns : Columns - 1 - index % Columns;
    const float part = 1 / static_cast<float>(Columns), start = static_cast<float>(column) * part;
    const auto with = [&](Vector2 both, float across) {
        Along(both, axis) = across;
        return both;
    };
    row.SetAnchors(with(row.AnchorMin(), start), with(row.AnchorMax(), start + part));
    // Shares the spacing so that items stay equally wide. With a spacing of 12 and 3 columns, the
    // left and right insets are 0 and 8, 4 and 4, 8 and 0: each item loses 8 and each gap is 12.
    row.SetOffsetMin(with(row.OffsetMin(), Spacing * start));
    row.SetOffsetMax(with(row.OffsetMax(), -Spacing * (1 - part - start)));
}

float UGUILoopItemBinding::HiddenLength(const Rectangle& window) const {
    // Corner 1 serves as the upper left one, so the same point gives the beginning of the window
    // in both directions.
    const Vector3 corner = Object()->PointToLocal(window.WorldCorners()[1]);
    const Rect content = Rectangle::Of(*this).LocalRect();
    return _way == LayoutAxis::Vertical ? content.Top() - corner.y : corner.x - content.x;
}
