/*
 * Creates a plane's model when it is first shown, keeps it, and afterwards only switches it on and
 * off. Swipes, dots, categories and calls to focus a plane all end in LoadPlane, which hides the
 * old model, prepares the new one and then broadcasts the change. The planes on offer come from
 * the configuration and from what the player owns; they are sorted as a whole and then split by
 * category.
 */
#include "game/hangar/hall/Han.h"

#include <algorithm>

#include "engine/scene/Instantiate.h"
#include "engine/tween/Animate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/units/AppearanceControl.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/planes/HangarParts.h"
#include "game/player/LocalUserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/gestures/ExtGestures.h"
#include "game/ui/widgets/FingerRect.h"

using namespace engine;

namespace {

constexpr float LeastSwipeSpeed = 200;  // in pixels a second
constexpr float ArrivalTurn = -70;      // in degrees
constexpr float ArrivalTime = 0.6f;

// Gives the index in the list, or -1 for a plane that isn't there, which the callers count on.
int PlaceOf(const Text& plane, const std::vector<Text>& planes) {
    const auto found = std::ranges::find(planes, plane);
    return found == planes.end() ? -1 : static_cast<int>(found - planes.begin());
}

bool IsOffered(const PlaneEtcInfo& plane) {
    return plane.IsOpen && (plane.AvailableLimt == PlaneAvailableLimit::unlock ||
                            PlaneRecordMgr::Inst()->IsPlaneOwned(plane.ID));
}

/// Switches off what a plane does in battles.
void Calm(SceneObject* model) {
    // The renderers and the parts made for the hangar stay on.
    for (Component* part : model->GetAllInChildren<Component>(true))
        if (!dynamic_cast<ObjectRenderer*>(part) && !dynamic_cast<PlaneComponentInHan*>(part))
            part->SetEnabled(false);
    for (auto* part : model->GetAllInChildren<PlaneComponentVisibleController>(true)) part->SetVisible(false);
}

}  // namespace

void Han::OnEnabled() {
    Listen(*ExtGestures::OnSwipeEvt, &Han::OnSwip);
    Listen(MessengerName::MSG_ChangeCategory, &Han::OnChangeCategory);
    Listen(MessengerName::MSG_ClickDotToChangePlane, &Han::OnClickDotToChangePlane);
    Listen(MessengerName::MSG_UserProfileUpdate, &Han::OnOwnPlanesCntChange);
}

void Han::Start() {
    RefreshShowPlaneNames();
    LoadPlane(PlaneRecordMgr::Inst()->CurrentPlane());
}

Text Han::CurrentPlaneCode() const { return currentPlaneKeeper ? currentPlaneKeeper->PlaneCode : nullptr; }

void Han::FocusPlane(const Text& planeCode) {
    if (TutorialMgr::Inst()->IsWork() && !PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode)) return;
    // A plane that isn't listed may be a new one, so the list is rebuilt. LoadPlane shows the
    // plane even if it is still missing then.
    if (PlaceOf(planeCode, showPlanes) < 0) RefreshShowPlaneNames();
    LoadPlane(planeCode);
}

void Han::LoadPlane(const Text& planeCode) {
    Ref<Keeper>& keeper = _planes[planeCode];
    // If there is no model, this throws before anything is hidden: the old plane stays in view,
    // and the empty entry lets a later call try again.
    if (!keeper) keeper = MakePlane(planeCode);
    // Must come before Dress, which switches the model on. When the same plane is loaded again,
    // its model goes off and on, and ends up visible.
    if (currentPlaneKeeper) currentPlaneKeeper->Object()->SetActive(false);
    currentPlaneKeeper = keeper;
    Dress(planeCode);
    TellOfNewPlane(planeCode);
    currentCategory = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    if (PlaneEtcInfoMgr::Inst()->IsPlaneUnlocked(planeCode)) seenUnlockPlanes.Add({planeCode});
    // Comes last, so that listeners who ask for the current plane get the new one.
    Messenger::Broadcast(MessengerName::MSG_ChangePlane, planeCode);
}

Han::Keeper* Han::MakePlane(const Text& planeCode) {
    const PlaneCodeMgr& looks = *PlaneCodeMgr::Inst();
    const Text name = looks.GetPlaneName(planeCode);
    const auto made = Loader::PlayerPlaneTemplateLoader(looks.GetPlaneTemplateName(name));
    if (!made) throw Error("the hangar has no model of \"" + planeCode.Str() + "\"");
    SceneObject* model = Instantiate(made->root, PlanePivotTrans());
    auto* keeper = model->Need<Keeper>();
    keeper->PlaneCode = planeCode;
    keeper->PlaneMaterialLoader->Load(name, false);
    // Done before the engine is fitted, so nothing that EquipEngineInMenu may add is switched off
    // here.
    Calm(model);
    model->SetLocalScale(looks.GetPlaneDisplayScale(planeCode) * Vector3::One);
    model->SetLocalPosition(looks.GetPlaneDisplayPosition_3DHangar(planeCode));
    AppearanceControl::EquipEngineInMenu(planeCode, model);
    return keeper;
}

void Han::Dress(const Text& planeCode) {
    SceneObject* model = currentPlaneKeeper->Object();
    // The models share this pivot, so its angles are set anew for each plane shown.
    PlanePivotTrans()->SetLocalAngles(PlaneCodeMgr::Inst()->GetGetPlaneDisplayRotation_3DHangar(planeCode));
    model->SetActive(true);
    if (CameraCloseUp::Exist()) CameraCloseUp::Inst()->focusPlane = model;
    PlanePendantMgr->Keeper = currentPlaneKeeper;
    PlanePendantMgr->SetMissile();
    PlanePendantMgr->SetPod();
    if (shadowManager) shadowManager->UpdateShadow(planeCode, model);
}

/// Lets the page mark the plane as new, but only once.
void Han::TellOfNewPlane(const Text& planeCode) {
    LocalUserProfile& player = *LocalUserProfile::Inst();
    if (!player.IsNewUnlockPlane(planeCode)) return;
    SGData::Put("newPlaneFlag", true);
    player.ShowPlane(planeCode);
}

SceneObject* Han::PlanePivotTrans() {
    // Created on first request, so callers needn't wait for Start.
    if (!planePivotTrans) planePivotTrans = SceneObject::Create("planePivotTrans", stand);
    return planePivotTrans;
}

void Han::Active3DCamera(bool isActive) {
    // Two pages that cover the hangar make 2, and the camera stays off until both are gone. A
    // surplus call to switch it on stops at 0, so it can't cancel out a later cover.
    _covers = std::max(_covers + (isActive ? -1 : 1), 0);
    if (!cam3D) cam3D = Object()->GetInChildren<Camera>(true);
    if (cam3D) cam3D->SetEnabled(_covers == 0);
}

void Han::SwitchAutoRotate() {
    *_autoRotate = !*_autoRotate;
    Messenger::Broadcast(MessengerName::MSG_HangarSwitchRotateMode);
}

const std::vector<Text>& Han::GetDisplayPlanes(PlaneCategory category) const {
    static const std::vector<Text> none;
    const auto found = CategoryAndPlanes.find(category);
    return found == CategoryAndPlanes.end() ? none : found->second;
}

void Han::RefreshShowPlaneNames() {
    showPlanes.clear();
    CategoryAndPlanes.clear();
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList())
        if (plane.Category != PlaneCategory::None && IsOffered(plane)) showPlanes.push_back(plane.ID);
    // Sorted before the split, so that the list of each category has this order too.
    SortPlaneDisplayOrder(showPlanes);
    for (const Text& plane : showPlanes)
        CategoryAndPlanes[PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane)].push_back(plane);
}

void Han::SortPlaneDisplayOrder(std::vector<Text>& planes) {
    // The sort is stable: planes of equal weight keep the order of the configuration.
    std::ranges::stable_sort(planes, {}, &Han::CalcSortWeight);
}

/// Orders planes by category. In each category the planes that the store sold come first, beginning with the
/// latest.
int Han::CalcSortWeight(const Text& planeCode) {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane) return 0;
    const int weight = plane->Ord + static_cast<int>(plane->Category) * 20000;
    if (plane->AvailableLimt != PlaneAvailableLimit::push) return weight;
    // With category value 2 and Ord 300, an ordinary plane weighs 40300. A sold one with owned
    // index 4 weighs 30296, and index 5 puts it before that, at 30295. Categories stay apart as
    // long as Ord is not negative and Ord plus index stays below 10000.
    return weight - 10000 - PlaneRecordMgr::Inst()->GetOwnedPlaneIdx(planeCode);
}

void Han::OnSwip(SwipeGesture* gesture) {
    if (!IsSwipeMeant(*gesture)) return;
    const int count = static_cast<int>(showPlanes.size());
    // A finger that moves to the left brings the next plane, one that moves to the right the
    // previous one.
    const int step = gesture->move.x < 0 ? 1 : -1;
    const int place = PlaceOf(CurrentPlaneCode(), showPlanes) + step;
    // Wraps around at both ends: of 5 planes, place 5 becomes 0 and place -1 becomes 4. If the
    // current plane isn't listed, its place is -1, so the steps lead to the first plane or the
    // last.
    LoadPlane(showPlanes[static_cast<size_t>(place < 0 ? count - 1 : place % count)]);
    // Follows LoadPlane, which sets the pivot's angles and would otherwise overwrite the start of
    // the turn.
    TurnIn(static_cast<float>(step));
    PlaySwitchClip();
}

/// Turns the new plane in, from the side opposite to the finger's movement.
void Han::TurnIn(float side) {
    // Quick swipes would otherwise leave two animations turning the same pivot.
    if (_arrival) _arrival->Kill();
    _arrival = Animate::Turn(PlanePivotTrans(), {0, side * ArrivalTurn, 0}, ArrivalTime);
    _arrival->ComeFromEnd()->SetEase(Ease::OutCubic);
}

bool Han::IsSwipeMeant(const SwipeGesture& gesture) const {
    // The list must not be empty, because OnSwip divides by its size.
    return !showPlanes.empty() && !TutorialMgr::Inst()->IsWork() && PageHepler::IsMainPageActive() &&
           !Includes(SwipeDirection::Vertical, gesture.direction) && gesture.velocity >= LeastSwipeSpeed &&
           FingerRect::Inst()->Contains(gesture.startPosition);
}

void Han::PlaySwitchClip() const { UnitsAudioHelper::PlayeUIClip("SwitchFocusPlane"); }

void Han::OnChangeCategory(PlaneCategory category) {
    const auto& planes = GetDisplayPlanes(category);
    // A category without planes leaves the current plane in view.
    if (!planes.empty()) LoadPlane(planes.front());
}

/// The first dot is 1.
void Han::OnClickDotToChangePlane(int place) {
    const auto& planes = GetDisplayPlanes(currentCategory);
    // The dot of the current plane does nothing. Dot 3 loads element 2, and a place outside the
    // list makes at() throw.
    if (place != PlaceOf(CurrentPlaneCode(), planes) + 1)
        LoadPlane(planes.at(static_cast<size_t>(place - 1)));
}

void Han::OnOwnPlanesCntChange() {
    const int count = PlaneRecordMgr::Inst()->GetOwnedPlanesCount();
    // The profile also changes for other reasons; the list is rebuilt only when the number of
    // owned planes differs.
    if (count == lastOwnPlanesCnt) return;
    lastOwnPlanesCnt = count;
    RefreshShowPlaneNames();
}
