/*
 * Aims the camera of a player who is out at a plane of his side, and about every four seconds
 * chooses anew how to watch it. Update keeps the plane until it is gone or hidden, then looks for
 * another.
 */
#include "game/battle/flight/TeammateView.h"

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

using namespace engine;

namespace {

/// A living plane of the player's side, or none.
SceneObject* FindTeammate() {
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetAllUnits())
        if (unit && Photon::GameRoomMgr::IsPlayerTeamate(unit->Camp)) return unit->Keeper->Model;
    return nullptr;
}

}  // namespace

TeammateView::TeammateView(SceneObject* camera) : _camera(camera), _changedAt(Time::SinceStart()) {}

bool TeammateView::Update() {
    constexpr double ChangeInterval = 4;
    if (!_plane || !_plane->IsActive()) _plane = FindTeammate();  // a lost plane may only be hidden
    if (!_plane) return false;
    if (_fliesAlong) PlaceAt(_offset);
    // Alongside the plane the picture rolls as it does; from a fixed place the horizon stays
    // level.
    _camera->LookAt(_plane->Position(), _fliesAlong ? _plane->Up() : Vector3::Up);
    if (Time::SinceStart() - _changedAt > ChangeInterval) Change();
    return true;
}

void TeammateView::Change() {
    constexpr Vector3 Ahead{0, 0, 300};
    Random& random = Random::Shared();
    _changedAt = Time::SinceStart();
    // Two flights alongside never follow each other; after a fixed place the chance is even.
    _fliesAlong = !_fliesAlong && random.Chance(0.5f);
    if (_fliesAlong) _offset = random.Range(30.0f, 60.0f) * random.OnSphere();
    // When flying alongside, this place lasts until the next Update goes to _offset.
    PlaceAt(Ahead + 100 * random.OnSphere());
    _camera->LookAt(_plane->Position());
}

void TeammateView::PlaceAt(const Vector3& offset) { _camera->SetPosition(_plane->PointToWorld(offset)); }
