/*
 * Points a row's bindings at one item after another, so that the row can be reused. The children
 * are searched only while the list of bindings is empty; Adopt fills it too, so it belongs after
 * the first SetContext.
 */
#include "game/ui/binding/ItemModelView.h"

#include "engine/scene/SceneObject.h"
#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

void ItemModelView::SetContext(ItemContext* item) {
    _context = item;
    if (_bindings.empty())
        for (BaseBinding* binding : Object()->GetAllInChildren<BaseBinding>(true))
            _bindings.push_back(binding);
    for (const auto& binding : _bindings) {
        if (!binding) continue;
        binding->View = this;
        binding->UpdateBinding();
    }
}

void ItemModelView::Adopt(BaseBinding& binding) {
    std::erase(_bindings, nullptr);
    _bindings.push_back(&binding);
    binding.View = this;
    binding.UpdateBinding();
}

}  // namespace UIBinding
