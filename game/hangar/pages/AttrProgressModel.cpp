#include "game/hangar/pages/AttrProgressModel.h"

#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/GeneralBubble.h"

using namespace engine;

void AttrProgressModel::Click() {
    PageMgr::ShowPopPage("GeneralBubble", {{"msg", AttrName.Value + " " + AttrVal.Value},
                                           {"pos", Pos.Value},
                                           {"size", SelfSize.Value},
                                           {"bodySize", Vector2(300, 150)},
                                           {"dir", BubbleDirection::Top}});
}
