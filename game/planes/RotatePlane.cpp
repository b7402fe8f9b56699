/*
 * Turns the object only between the messages that begin and end the close-up. OnDestroyed removes
 * the listener that OnCreated added, so that no message reaches a destroyed object.
 */
#include "game/planes/RotatePlane.h"

#include "engine/scene/Time.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

void RotatePlane::OnCreated() {
    Messenger::AddListener(MessengerName::MSG_MainUICloseUpUpdate, this, &RotatePlane::OnMainUICloseUpUpdate);
}

void RotatePlane::OnDestroyed() {
    Messenger::RemoveListener(MessengerName::MSG_MainUICloseUpUpdate, this,
                              &RotatePlane::OnMainUICloseUpUpdate);
}

void RotatePlane::Update() {
    if (_isCloseUp) Object()->Rotate({0, rotateSpeed * engine::Time::Delta(), 0});
}
