#pragma once

#include "game/ui/binding/ModelView.h"

namespace UIBinding {

/// Stands on the root of a page or widget. The page gives it its model when it is created.
class RootModelView : public ModelView {
public:
    /// The component that is the model when the page sets none.
    engine::Ref<engine::Component> DefaultContext;

    void OnCreated() override;
    /// Sets the model, unless there is one already and `rewrite` is false. Bindings that are bound already
    /// keep the old model.
    void SetContext(engine::Shared* context, bool rewrite);

    /// Sets the model of the view on the same object as a page or another part of the UI. A missing view is
    /// an error.
    static void ShowBeside(const engine::Component& part, engine::Shared* context);
};

}  // namespace UIBinding
