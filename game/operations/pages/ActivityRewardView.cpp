/*
 * On a press, copies the picture's position and size into the ActivityRewardModel of its item, and
 * does nothing when the item has another kind of model.
 */
#include "game/operations/pages/ActivityRewardView.h"

#include "engine/ui/Rectangle.h"
#include "game/operations/ActivityRewardModel.h"
#include "game/ui/binding/ItemModelView.h"

void ActivityRewardView::OnPointerDown(const engine::PointerEvent& event) {
    auto* model = dynamic_cast<ActivityRewardModel*>(Object()->Need<UIBinding::ItemModelView>()->Context());
    if (!model) return;
    model->RewardPos = Object()->Position();
    model->RewardSize = engine::Rectangle::Of(*this).Size();
}
