/*
 * Gives a view its model, where the first one set wins unless a rewrite is asked for.
 */
#include "game/ui/binding/RootModelView.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"

namespace UIBinding {

// Without rewrite, so a model that was set before creation is not replaced by the default.
void RootModelView::OnCreated() { SetContext(DefaultContext, false); }

void RootModelView::SetContext(engine::Shared* context, bool rewrite) {
    if (rewrite || !_context) _context = context;
}

void RootModelView::ShowBeside(const engine::Component& part, engine::Shared* context) {
    if (auto* view = part.Object()->Get<RootModelView>())
        view->SetContext(context, false);
    else
        engine::Log::Error("RootModelView not exit", &part);
}

}  // namespace UIBinding
