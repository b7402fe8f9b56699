#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/binding/BaseBinding.h"
#include "game/ui/binding/ItemModelView.h"

namespace UIBinding {

/// Shows a list of the model in rows that are copied from a template.
class ItemCollectionBinding : public SingleBinding {
public:
    engine::Ref<engine::Template> Template;

protected:
    void Bind() override;
    void Unbind() override;

    // These run before the list changes.
    virtual void OnItemInsert(int position, ItemContext* item) = 0;
    virtual void OnItemRemove(int position) = 0;
    virtual void OnItemsClear() = 0;

    /// Creates a row without an item.
    ItemModelView* CreateRow(int number);

    MemberOf<AnyCollection> _collection;
};

}  // namespace UIBinding

/// Shows one row for each item, in the order of the list. Its object has no other children than the rows; a
/// layout on it places them.
class UGUIItemCollectionBinding : public UIBinding::ItemCollectionBinding {
public:
    engine::Vector3 LocalScale = engine::Vector3::One;

protected:
    void OnItemInsert(int position, UIBinding::ItemContext* item) override;
    void OnItemRemove(int position) override;
    void OnItemsClear() override;
};

/// Shows long lists with only as many rows as fit into the view. Rows that scroll out at one end come in
/// again at the other with the next items. It stands on the content of a scroll view and makes that as long
/// as the whole list.
class UGUILoopItemBinding : public UIBinding::ItemCollectionBinding {
public:
    /// The space between rows, and between items in the same row.
    float Spacing = 0;
    /// How many items share a row, or a column when the list scrolls sideways.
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
    /// The length of the content that has scrolled out at its beginning.
    float HiddenLength(const engine::Rectangle& window) const;

    engine::Ref<engine::ScrollView> _scroll;
    engine::LayoutAxis _way = engine::LayoutAxis::Vertical;
    std::vector<Row> _rows;
    bool _isOutdated = false;
};
