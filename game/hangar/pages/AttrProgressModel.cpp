/*
 * Hands the bar's texts, place and size, as they are at the moment of the tap, to a bubble.
 */
#include "game/hangar/pages/AttrProgressModel.h"

#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/GeneralBubble.h"

using namespace engine;

void AttrProgressModel::Click() {
    PageMgr::ShowPopPage<GeneralBubble>(AttrName.Value, AttrVal.Value, Pos.Value, SelfSize.Value,
                                        BubbleDirection::Top, Vector2(460, 180));
}
