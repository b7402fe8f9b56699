/*
 * Turns the object frame by frame while both the close-up and automatic rotation are on.
 */
#include "game/hangar/hall/RotatePlane.h"

#include "engine/scene/Time.h"
#include "engine/tween/Animate.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/hall/Han.h"

void RotatePlane::OnCreated() {
    Listen(MessengerName::MSG_MainUICloseUpUpdate, &RotatePlane::OnMainUICloseUpUpdate);
}

void RotatePlane::Update() {
    // At -30 degrees a second, a frame of 0.02 seconds turns it by -0.6 degrees.
    if (_isCloseUp && Han::AutoRotate()) Object()->Rotate({0, rotateSpeed * engine::Time::Delta(), 0});
}

void RotatePlane::OnMainUICloseUpUpdate(bool entering) {
    _isCloseUp = entering;
    if (!entering) engine::Animate::Rotate(Object(), {}, returnTime);
}
