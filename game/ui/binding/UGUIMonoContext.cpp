#include "game/ui/binding/UGUIMonoContext.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/binding/RootModelView.h"

void UGUIMonoContext::OnCreated() {
    if (auto* view = Object()->Get<UIBinding::RootModelView>())
        view->SetContext(this, false);
    else
        engine::Log::Error("RootModelView not exit", this);
}
