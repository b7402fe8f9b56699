/*
 * Switches the flame only when the close-up message comes, from the focus that the last plane
 * change left. A plane change alone therefore does not light or put out a flame.
 */
#include "game/planes/PlaneEngineInMenu.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/PlaneRecordMgr.h"

void PlaneEngineInMenu::OnCreated() {
    emitter = Object()->Need<engine::ParticleSystem>();
    emitter->emits = false;
    Listen(MessengerName::MSG_ChangePlane, &PlaneEngineInMenu::OnChangePlane);
    Listen(MessengerName::MSG_MainUICloseUpUpdate, &PlaneEngineInMenu::OnMainUICloseUpUpdate);
}

void PlaneEngineInMenu::OnMainUICloseUpUpdate(bool entering) {
    emitter->emits = entering && isPlaneFocus && PlaneRecordMgr::Inst()->IsPlaneOwned(bindPlane);
}
