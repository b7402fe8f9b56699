#pragma once

#include "game/ui/binding/ModelView.h"

namespace UIBinding {

class BaseBinding;

/// Stands on the root of a list's row and shows one item after another.
class ItemModelView : public ModelView {
public:
    /// Shows an item. It binds all bindings that were below the row for its first item, and those that it
    /// adopted later.
    void SetContext(ItemContext* item);
    /// Binds an element that was added later.
    void Adopt(BaseBinding& binding);

private:
    std::vector<engine::Ref<BaseBinding>> _bindings;
};

}  // namespace UIBinding
