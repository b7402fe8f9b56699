/*
 * Flips the flag first, because the broadcast, the camera and the page all follow its new value.
 */
#include "game/hangar/hall/CameraCloseUp.h"

#include "game/common/MessengerName.h"
#include "game/ui/pages/PageMgr.h"

void CameraCloseUp::Action() {
    IsCloseUp = !IsCloseUp;
    Messenger::Broadcast(MessengerName::MSG_MainUICloseUpUpdate, IsCloseUp);
    vc->Focus(IsCloseUp);
    PageMgr::ShowBasePage(IsCloseUp ? "CloseUpPage" : "MainPage");
}
