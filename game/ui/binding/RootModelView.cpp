#include "game/ui/binding/RootModelView.h"

namespace UIBinding {

void RootModelView::OnCreated() { SetContext(DefaultContext, false); }

void RootModelView::SetContext(engine::Shared* context, bool rewrite) {
    if (rewrite || !_context) _context = context;
}

}  // namespace UIBinding
