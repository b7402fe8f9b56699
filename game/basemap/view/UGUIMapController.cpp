#include "game/basemap/view/UGUIMapController.h"

#include "engine/render/Screen.h"
#include "engine/scene/Time.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/basemap/view/UGUICollectionResAnimMgr.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

namespace {

constexpr auto GameScope = SGData::DataScope::Game;
constexpr float NearestSize = 4;  // the view's size at the base from which the player returns
constexpr float Give = 1.2f;      // how far the view can be pulled over the edge of the land
constexpr float ZoomGive = 1.1f;  // how much larger than allowed fingers can make it
// How far the view may rest beyond the upper edge, where the profile bar would cover bases.
constexpr float BelowBar = 2.2f;
constexpr float BelowSigns = 1.6f;  // room for the texts below the lowest buildings
constexpr float BuildingHeight = 3;
// What the first view shows, half of it: as much land as a new player's missions lie on.
constexpr float FirstHalfWidth = 24.5f;
constexpr float FirstHalfHeight = 13;
// What the page covers, in its units: the header, and the buttons in the lower left corner.
constexpr float HeaderHeight = 160;
constexpr Vector2 ButtonsSize{376, 152};
constexpr float HotSeconds = 0.2f;    // how long taps are ignored after a finger has moved the map
constexpr float SpeedMemory = 0.05f;  // seconds over which the finger's speed is measured at least

/// Which share of a way is done in this time. It does not depend on the frame rate.
float Part(float speed, float seconds) { return 1 - std::exp(-speed * seconds); }

Vector2 PlaceOf(const Text& posId) {
    Vector3 place;
    if (!MapBuildingPosMgr::Inst()->TryGetPos(posId, place)) Log::Warning("the map has no position " + posId);
    return place.XY();
}

}  // namespace

bool UGUIMapController::InMap() { return Exist() && Inst()->MapCanvas->Object()->IsActive(); }

void UGUIMapController::IgnoreFinger(AbstractPage* page) {
    if (!Exist()) return;
    auto& pages = Inst()->_pagesAbove;
    std::erase_if(pages, [=](const auto& known) { return !known || known == page; });
    pages.push_back(page);
}

bool UGUIMapController::IgnorFinger() const {
    return std::ranges::any_of(_pagesAbove, [](const auto& page) { return page && page->Shown(); });
}

bool UGUIMapController::IsHotOperate() const { return Time::Now() - _lastOperateTime < HotSeconds; }

/// Shows the place first where the player is needed, and as many other bases as possible.
void UGUIMapController::Start() {
    const Text battle = SGData::PopString(Constant::Mark_FocusBuilding, nullptr, GameScope);
    if (!battle.IsNone())
        StartRoutine(ReturnFromBattle(battle));
    else if (const MapBuilding* first = MapBuildingRecordMgr::Inst()->GetTutorialGuideBuilding())
        ShowAmongOthers(PlaceOf(first->posId));
}

void UGUIMapController::ShowAmongOthers(const Vector2& place) {
    const float size = std::max(FirstHalfWidth / mapCam->Aspect(), FirstHalfHeight);
    curOrthographicSize = mapCam->halfHeight = std::min(size, LargestSize());
    const float reach = mapCam->halfHeight * mapCam->Aspect() - BuildingHeight * 0.75f;
    const std::vector<Vector2> bases = Bases();
    const auto seenFrom = [&](float x) {
        const float middle = ClampTargetPosition({x, 0}).x;
        return std::ranges::count_if(bases,
                                     [=](const Vector2& base) { return std::abs(base.x - middle) < reach; });
    };
    Vector2 best = place;
    for (float way = 0; way < reach; way += 0.5f)
        for (const float x : {place.x + way, place.x - way})
            if (seenFrom(x) > seenFrom(best.x)) best.x = x;
    SetMapCameraPosition(BesidePage(best, place));
}

Vector2 UGUIMapController::BesidePage(const Vector2& place, const Vector2& wanted) const {
    const std::vector<Vector2> bases = Bases();
    const auto hiddenFrom = [&](const Vector2& middle) {
        const auto covered =
            std::ranges::count_if(bases, [&](const Vector2& base) { return IsCovered(base, middle); });
        const bool isNear = std::abs(wanted.y - middle.y) < mapCam->halfHeight - BuildingHeight;
        return isNear && !IsCovered(wanted, middle) ? covered : covered + std::ssize(bases);
    };
    Vector2 best = ClampTargetPosition(place);
    for (float way = 0; way < mapCam->halfHeight; way += 0.25f)
        for (const float up : {way, -way})
            if (const Vector2 middle = ClampTargetPosition(place + Vector2(0, up));
                hiddenFrom(middle) < hiddenFrom(best))
                best = middle;
    return best;
}

bool UGUIMapController::IsCovered(const Vector2& base, const Vector2& middle) const {
    const Vector2 view(mapCam->halfHeight * mapCam->Aspect(), mapCam->halfHeight);
    const Vector2 low = middle - view, high = middle + view, buttons = low + ButtonsSize * PageUnit();
    const float left = base.x - BuildingHeight / 2, right = base.x + BuildingHeight / 2;
    const float top = base.y + BuildingHeight / 2, bottom = base.y - BuildingHeight / 2 - BelowSigns;
    const bool isUnderHeader =
        std::abs(base.x - middle.x) < view.x && bottom < high.y && top > high.y - HeaderHeight * PageUnit();
    return isUnderHeader || (left < buttons.x && right > low.x && bottom < buttons.y && top > low.y);
}

/// Where bases are, the player's own among them. Other buildings may not be open yet.
std::vector<Vector2> UGUIMapController::Bases() {
    std::vector<Vector2> places;
    for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList())
        if (dynamic_cast<const MapBuilding_Common*>(building.Get()))
            places.push_back(PlaceOf(building->posId));
    return places;
}

void UGUIMapController::OnDisabled() {
    if (_flight) _flight->Kill();
    _isDragged = _isPinched = false;
    _speed = _dragged = {};
    StopRoutines();
}

// ---- fingers

bool UGUIMapController::IsMovable() const { return InMap() && !IgnorFinger() && !IsMovingToFocus(); }

void UGUIMapController::OnDrag(DragGesture* gesture) {
    const bool wasDragged = _isDragged;
    _isDragged = IsMovable() && gesture->phase != GesturePhase::Ended;
    if (_isDragged) {
        if (!wasDragged) targetPosition = Middle(), _speedSeconds = 0;
        const Vector2 way = gesture->step * -PixelSize();
        targetPosition += way;
        _dragged += way;
        _lastOperateTime = Time::Now();
    } else if (wasDragged) {
        // After a drag the map glides on, as fast as the finger was.
        targetPosition = ClampTargetPosition(Middle() + _speed / moveSpringSpeed);
    }
}

void UGUIMapController::OnPinch(PinchGesture* gesture) {
    _isPinched = IsMovable() && gesture->phase != GesturePhase::Ended && !TutorialMgr::Inst()->IsWork();
    if (!_isPinched) return;
    // Zooming by the mouse wheel has no gap between fingers.
    const float gap = gesture->gap > 0 ? gesture->gap : static_cast<float>(Screen::Height()) / 4;
    const float change = gesture->step / std::max(gap, std::abs(gesture->step) * 2);
    const float wanted = curOrthographicSize * (1 - change);
    curOrthographicSize = Clamp(wanted, minOrthographicSize * 0.8f, LargestSize() * ZoomGive);
    _zoomPoint = gesture->position;
    _lastOperateTime = Time::Now();
}

// ---- the view

/// In very wide windows the land is seen from edge to edge before it is as small as allowed.
float UGUIMapController::LargestSize() const {
    const float whole = Map->WorldCorners()[2].x / mapCam->Aspect();
    return Clamp(whole / ZoomGive, minOrthographicSize, maxOrthographicSize);
}

void UGUIMapController::LateUpdate() {
    const float seconds = Time::Delta();
    if (seconds <= 0 || IsMovingToFocus()) return;
    FollowSize(seconds);
    FollowPosition(seconds);
}

void UGUIMapController::FollowSize(float seconds) {
    if (!_isPinched) {
        const float allowed = Clamp(curOrthographicSize, minOrthographicSize, LargestSize());
        curOrthographicSize = Lerp(curOrthographicSize, allowed, Part(endScaleSpringSpeed, seconds));
    }
    const float before = mapCam->halfHeight;
    if (std::abs(curOrthographicSize - before) < 0.001f) return;
    const Vector2 fromMiddle = (mapCam->ScreenToWorld(_zoomPoint).XY() - Middle());
    mapCam->halfHeight = Lerp(before, curOrthographicSize, Part(scaleSpeed, seconds));
    const Vector2 way = fromMiddle * (1 - mapCam->halfHeight / before);
    targetPosition += way;
    MoveTo(Middle() + way);
}

/// Takes at least two frames together, since the finger may have moved in a part of the last one only.
void UGUIMapController::MeasureSpeed(float seconds) {
    const float measured = _speedSeconds + seconds;
    _speed = (_speed * _speedSeconds + std::exchange(_dragged, {})) / measured;
    _speedSeconds = std::min(measured, std::max(SpeedMemory, seconds));
}

void UGUIMapController::FollowPosition(float seconds) {
    MeasureSpeed(seconds);
    if (_isDragged) return MoveTo(targetPosition);
    targetPosition = ClampTargetPosition(targetPosition);
    const Vector2 rest = targetPosition - Middle();
    if (rest.SquaredLength() > 1e-7f) MoveTo(Middle() + rest * Part(moveSpringSpeed, seconds));
}

void UGUIMapController::MoveTo(const Vector2& middle) {
    const Vector2 inside = ClampTargetPosition(middle);
    const Vector2 beyond = middle - inside;
    const Vector2 place = inside + beyond / (1 + beyond.Length() / Give);
    mapCam->Object()->SetPosition({place.x, place.y, mapCam->Object()->Position().z});
}

Vector2 UGUIMapController::ClampTargetPosition(const Vector2& place) const {
    const Vector3 edge = Map->WorldCorners()[2];
    const float height = mapCam->halfHeight;
    const Vector2 room(std::max(edge.x - height * mapCam->Aspect(), 0.0f), std::max(edge.y - height, 0.0f));
    return {Clamp(place.x, -room.x, room.x), Clamp(place.y, -room.y - BelowSigns, room.y + BelowBar)};
}

float UGUIMapController::PixelSize() const {
    return 2 * mapCam->halfHeight / static_cast<float>(Screen::Height());
}

void UGUIMapController::SetMapCameraPosition(const Vector2& place) {
    targetPosition = ClampTargetPosition(place);
    MoveTo(targetPosition);
}

// ---- flights

void UGUIMapController::FocusMissionBuilding(const Text& posId, float tgtOrthographicSize) {
    SGData::Put(Constant::Mark_FocusBuilding, posId, GameScope);
    SGData::Put(Constant::Mark_OrthographicSize, curOrthographicSize, GameScope);
    const float size = tgtOrthographicSize < 0 ? curOrthographicSize / 1.8f : tgtOrthographicSize;
    Fly(PlaceOf(posId), std::max(size, minOrthographicSize * 0.8f), 0.75f, Ease::OutCirc);
}

void UGUIMapController::LookAt(const Text& posId) {
    constexpr float Inside = 0.8f;
    const Vector2 place = PlaceOf(posId);
    const Vector2 way = (place - Middle()) / mapCam->halfHeight;
    if (std::abs(way.x) > Inside * mapCam->Aspect() || std::abs(way.y) > Inside)
        Fly(BesidePage(place, place), curOrthographicSize, 0.75f, Ease::OutCirc);
}

void UGUIMapController::Fly(const Vector2& place, float size, float seconds, Ease ease, float delay) {
    if (_flight) _flight->Kill();
    size = std::min(size, LargestSize());
    _zoomPoint = mapCam->WorldToScreen(mapCam->Object()->Position()).XY();  // the screen's middle
    const auto apply = [=, this, from = Middle(), fromSize = mapCam->halfHeight](float progress) {
        curOrthographicSize = mapCam->halfHeight = fromSize + (size - fromSize) * progress;
        SetMapCameraPosition(from + (place - from) * progress);
    };
    _flight = Tween::Progress(this, seconds, apply);
    _flight->SetEase(ease)->SetDelay(delay);
}

/// Shows the base of the last battle from near, then its surroundings, and what the player has won.
Routine UGUIMapController::ReturnFromBattle(Text posId) {
    const bool hasWon = !SGData::Pop(Constant::Mark_CompleteMission, GameScope).IsNone();
    const float size = SGData::Pop(Constant::Mark_OrthographicSize, GameScope).Or(10.0f);
    const Vector2 place = PlaceOf(posId);
    mapCam->halfHeight = size;
    const Vector2 afterwards = BesidePage(place, place);
    mapCam->halfHeight = NearestSize;
    SetMapCameraPosition(place);
    Fly(afterwards, size, 0.85f, Ease::InOutSine, 0.5f);
    if (!hasWon) co_return;
    UGUICollectionResAnimMgr::Inst()->ShowBeatenBase(posId);
    co_await Seconds(0.8f);
    UGUICollectionResAnimMgr::Inst()->DisplayMissionCompleteAnim(posId);
}

// ---- among the pages

Vector3 UGUIMapController::PlaceOnPages(const Vector3& place) const {
    return mapCam->WorldToScreen(place).XY();
}

Vector2 UGUIMapController::SizeOnPages(const Rectangle& element) const {
    return element.Size() * element.Object()->Scale().XY() / PageUnit();
}
