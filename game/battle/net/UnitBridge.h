#pragma once

#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitManager.h"

namespace Photon {
class Unit;
}

/// Connects what the room knows of a unit with the unit in the scene.
class UnitBridge : public engine::Shared {
public:
    explicit UnitBridge(UnitHierarchyKeeper* keeper);

    /// Applies what the room tells of the unit: it is born, revived or dies when it has to.
    void UpdateUnitData(Photon::Unit& unit);

    // What another device has fired.
    virtual void MissileFire(const RoomTable& shot) {}
    virtual void CannonFire(const RoomTable& shot) {}

    /// None when the unit was destroyed.
    engine::SceneObject* RootObject() const { return _root; }
    // Where the unit's model is.
    engine::Vector3 Position() const { return _model->Position(); }
    engine::Vector3 Forward() const { return _model->Forward(); }
    engine::Quaternion Rotation() const { return _model->Rotation(); }
    engine::Vector3 EulerAngles() const { return _model->Angles(); }

    void SetCoord(const Coord& coord);
    // Invalid numbers change nothing.
    void SetPositionAndRotation(const engine::Vector3& position, const engine::Quaternion& rotation);
    void SetPosition(const engine::Vector3& position);
    void SetRotation(const engine::Quaternion& rotation);

protected:
    engine::Ref<UnitActionBase> Action;

private:
    void Born(Photon::Unit& unit);
    void Revive(Photon::Unit& unit);
    void Die(Photon::Unit& unit);
    void Show(const Coord& coord);

    engine::Ref<engine::SceneObject> _root;
    engine::Ref<engine::SceneObject> _model;
    engine::Ref<UnitManager> _unitManager;
    bool _isInited = false;
    bool _isDie = false;
};
