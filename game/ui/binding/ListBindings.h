#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/binding/BaseBinding.h"
#include "game/ui/binding/ItemModelView.h"

namespace UIBinding {

/// Shows a list of the model in rows made from a template.
class ItemCollectionBinding : public SingleBinding {
public:
    engine::Ref<engine::Template> Template;

protected:
    void Bind() override;
    void Unbind() override;

    // The list still is as it was.
    virtual void OnItemInsert(int position, ItemContext* item) = 0;
    virtual void OnItemRemove(int position) = 0;
    virtual void OnItemsClear() = 0;

    /// A row that shows nothing yet.
    ItemModelView* CreateRow(int number);

    MemberOf<AnyCollection> _collection;
};

}  // namespace UIBinding

/// One row for each item, in the order of the list. Its object holds nothing but the rows; a layout beside it
/// places them.
class UGUIItemCollectionBinding : public UIBinding::ItemCollectionBinding {
public:
    engine::Vector3 LocalScale = engine::Vector3::One;

protected:
    void OnItemInsert(int position, UIBinding::ItemContext* item) override;
    void OnItemRemove(int position) override;
    void OnItemsClear() override;
};

/// For long lists: only as many rows as are seen at once. Those that scroll out at one end come in again at
/// the other with the next items. It stands on the content of a scroll view and makes it as long as the whole
/// list.
class UGUILoopItemBinding : public UIBinding::ItemCollectionBinding {
public:
    /// Between the rows, and between items that share one.
    float Spacing = 0;
    /// So many items share the width, or the height when the list scrolls sideways.
    int Columns = 1;

    void LateUpdate() override;

protected:
    void Bind() override;
    void Unbind() override;
    void OnItemInsert(int position, UIBinding::ItemContext* item) override { _isOutdated = true; }
    void OnItemRemove(int position) override { _isOutdated = true; }
    void OnItemsClear() override { _isOutdated = true; }

private:
    struct Row {
        engine::Ref<UIBinding::ItemModelView> view;
        int index = -1;
    };

    void OnScroll(engine::Vector2 position) { ShowRows(); }
    void ShowRows();
    void AddRows(const engine::Rectangle& window);
    void Show(Row& row, int index);
    void Place(engine::Rectangle& row, int index) const;

    int ItemsCount() const { return _collection ? _collection->ItemsCount() : 0; }
    const engine::Rectangle& Design() const { return *Template->root->Need<engine::Rectangle>(); }
    float Step() const { return Along(Design().Size(), _way) + Spacing; }
    /// How much of the content has scrolled out at its beginning.
    float HiddenLength(const engine::Rectangle& window) const;

    engine::Ref<engine::ScrollView> _scroll;
    engine::LayoutAxis _way = engine::LayoutAxis::Vertical;
    std::vector<Row> _rows;
    bool _isOutdated = false;
};
