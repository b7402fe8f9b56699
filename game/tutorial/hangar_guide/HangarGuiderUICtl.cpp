/*
 * Places the hand on the target's page and moves it along every frame, hiding it once the target
 * is gone.
 */
#include "game/tutorial/hangar_guide/HangarGuiderUICtl.h"

#include "game/basemap/view/UGUIMapController.h"

using namespace engine;

void HangarGuiderUICtl::ShowFingerTween(const AbstractPage& page, Rectangle& target) {
    _target = &target;
    _isOnMap = UGUIMapController::InMap() &&
               target.Object()->GetInParents<Canvas>() == UGUIMapController::Inst()->MapCanvas;
    Object()->SetParent(page.Object());
    Object()->SetLast();
    Object()->SetActive(true);
    // Places the hand at once, without waiting for the next frame.
    LateUpdate();
}

void HangarGuiderUICtl::LateUpdate() {
    if (!_target) return HideFingerTween();
    const auto corners = _target->WorldCorners();
    // The middle of the upper edge: corners at x 100 and 300 give 200.
    const Vector3 top = (corners[1] + corners[2]) / 2;
    Object()->SetPosition(_isOnMap ? UGUIMapController::Inst()->PlaceOnPages(top) : top);
}
