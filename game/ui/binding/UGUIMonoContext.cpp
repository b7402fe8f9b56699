/*
 * On creation, passes itself to ShowBeside both as the component and as the model.
 */
#include "game/ui/binding/UGUIMonoContext.h"

#include "game/ui/binding/RootModelView.h"

void UGUIMonoContext::OnCreated() { UIBinding::RootModelView::ShowBeside(*this, this); }
