#pragma once

#include "game/ui/binding/ModelView.h"

namespace UIBinding {

class BaseBinding;

/// Stands on the root of a list's row and shows one item after another.
class ItemModelView : public ModelView {
public:
    /// Binds everything that the row had below it when it got its first item, and what it adopted since.
    void SetContext(ItemContext* item);
    /// Binds an element that came later.
    void Adopt(BaseBinding& binding);

private:
    std::vector<engine::Ref<BaseBinding>> _bindings;
};

}  // namespace UIBinding
