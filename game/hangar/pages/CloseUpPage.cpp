/*
 * Runs the page over the close-up: names the plane, switches how it turns, hides and shows the
 * elements, and takes photos. Taps arrive in two ways, through the buttons' methods and through
 * the gesture events that OnBringIn listens to. UIShown is the state between them: ClickHideUI
 * clears it, and the next tap on the plane sets it again.
 */
#include "game/hangar/pages/CloseUpPage.h"

#include "engine/scene/Instantiate.h"
#include "engine/ui/Selection.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/common/assets/Loader.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/hall/PlanePhoto.h"
#include "game/social/pages/SharePage.h"
#include "game/ui/gestures/ExtGestures.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/FingerRect.h"

using namespace engine;

void CloseUpPage::OnBringIn() {
    const Text plane = Han::Inst()->CurrentPlaneCode();
    CurrentPlaneName = LocalizeUtils::GetPlaneName(plane);
    CurrentPlaneShortName = LocalizeUtils::GetPlaneShortName(plane);
    RefreshSwitchRotateModeBtnSprite();
    Listen(*ExtGestures::OnTapEvt, &CloseUpPage::OnTapEvt);
    Listen(*ExtGestures::OnDoubleTapEvt, &CloseUpPage::OnDoubleTapEvt);
}

// A double tap can leave the page while its elements are hidden; they must be back if it opens
// again.
void CloseUpPage::OnDismiss() { ShowUI(true); }

void CloseUpPage::RefreshSwitchRotateModeBtnSprite() {
    SwitchRotateModeBtnSprite = Han::AutoRotate() ? "Icon_Rotation_Auto" : "Icon_Rotation_Manual";
}

void CloseUpPage::ClickBack() { CameraCloseUp::Inst()->Action(); }

void CloseUpPage::OnTapSwitch() {
    Han::SwitchAutoRotate();
    RefreshSwitchRotateModeBtnSprite();
}

/// Hides the buttons. From then on fingers turn the plane.
void CloseUpPage::ClickHideUI() {
    ShowUI(false);
    // OnTapSwitch is a toggle, so calling it in manual mode would start the automatic rotation.
    if (Han::AutoRotate()) OnTapSwitch();
}

void CloseUpPage::ClickCapture() {
    if (!PlaneRecordMgr::Inst()->IsPlaneOwned(Han::Inst()->CurrentPlaneCode()))
        return TipsMar::Create("PurchasePlaneFirst", UIDataUtils::RED_TXT_COLOR);
    StartRoutine(TakePhoto());
}

Routine CloseUpPage::TakePhoto() {
    // Made for the first photo and reused for later ones.
    if (!_photo) _photo = Instantiate(Loader::UITemplateLoader("PlanePhoto")->root)->Need<PlanePhoto>();
    _photo->Object()->SetActive(true);
    _photo->Write(Han::Inst()->CurrentPlaneCode());
    // The photo's elements are active and filled before this wait, so they belong to the frame
    // that is taken.
    co_await EndOfFrame();
    const Ref<Texture> photo = _photo->Take(*Camera::Main());
    UnitsAudioHelper::PlayeUIClip("TakePhoto");
    // Hidden again before the share page opens, or it would stay over the hangar.
    _photo->Object()->SetActive(false);
    PageMgr::ShowPopPage<SharePage>(photo);
}

void CloseUpPage::ShowUI(bool isShown) {
    UIShown = isShown;
    for (const auto& part : UIGos) part->SetActive(isShown);
}

/// Taps on buttons don't count as taps on the plane.
void CloseUpPage::OnTapEvt(TapGesture*) {
    if (!UIShown && !Selection::Current()) ShowUI(true);
}

void CloseUpPage::OnDoubleTapEvt(TapGesture* gesture) {
    // Double taps that start outside this area don't leave the close-up.
    if (FingerRect::Inst()->Contains(gesture->startPosition)) ClickBack();
}
