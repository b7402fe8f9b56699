#include "game/planes/PlaneEngineInMenu.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/PlaneRecordMgr.h"

void PlaneEngineInMenu::OnCreated() {
    emitter = Object()->Need<engine::ParticleSystem>();
    emitter->emits = false;
    Messenger::AddListener(MessengerName::MSG_ChangePlane, this, &PlaneEngineInMenu::OnChangePlane);
    Messenger::AddListener(MessengerName::MSG_MainUICloseUpUpdate, this,
                           &PlaneEngineInMenu::OnMainUICloseUpUpdate);
}

void PlaneEngineInMenu::OnDestroyed() {
    Messenger::RemoveListener(MessengerName::MSG_ChangePlane, this, &PlaneEngineInMenu::OnChangePlane);
    Messenger::RemoveListener(MessengerName::MSG_MainUICloseUpUpdate, this,
                              &PlaneEngineInMenu::OnMainUICloseUpUpdate);
}

void PlaneEngineInMenu::OnMainUICloseUpUpdate(bool entering) {
    emitter->emits = entering && isPlaneFocus && PlaneRecordMgr::Inst()->IsPlaneOwned(bindPlane);
}
