#pragma once

#include "game/ui/binding/ModelView.h"

namespace UIBinding {

/// Stands on the root of a page or widget. The page gives it its model when it is created.
class RootModelView : public ModelView {
public:
    /// The component that is the model when the page gives none.
    engine::Ref<engine::Component> DefaultContext;

    void OnCreated() override;
    /// Keeps the model that it has, unless told to rewrite it. Bindings that are bound already stay with the
    /// old one.
    void SetContext(engine::Shared* context, bool rewrite);

    /// Gives the view beside a page, or another part of the UI, its model; there must be one.
    static void ShowBeside(const engine::Component& part, engine::Shared* context);
};

}  // namespace UIBinding
