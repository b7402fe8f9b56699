/*
 * Switches the hangar's 3D camera off while a page covers it, and runs the stored action after the
 * page has closed.
 */
#include "game/chests/pages/ChestPage.h"

#include "game/hangar/hall/Han.h"

void ChestPage::CoverHangar() {
    if (_coversHangar || !Han::Exist()) return;
    _coversHangar = true;
    Han::Inst()->Active3DCamera(false);
}

void ChestPage::OnDismiss() {
    Param.Clear();
    // Only a page that switched the camera off switches it on again.
    if (std::exchange(_coversHangar, false) && Han::Exist()) Han::Inst()->Active3DCamera(true);
}

void ChestPage::OnFinishDismiss() {
    if (const Action handle = HandOver()) handle();  // the action may open the next chest
}
