#pragma once

#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitManager.h"

namespace Photon {
class Unit;
}

/// Leads from what the room knows of a unit to the unit in the scene.
class UnitBridge : public engine::Shared {
public:
    explicit UnitBridge(UnitHierarchyKeeper* keeper);

    /// The room knows more of it: the unit is born, revived or dies when it has to.
    void UpdateUnitData(Photon::Unit& unit);

    // Shots of another device.
    virtual void MissileFire(const RoomTable& shot) {}
    virtual void CannonFire(const RoomTable& shot) {}

    /// None after the unit was destroyed.
    engine::SceneObject* RootObject() const { return _root; }
    // Where one sees it.
    engine::Vector3 Position() const { return _model->Position(); }
    engine::Vector3 Forward() const { return _model->Forward(); }
    engine::Quaternion Rotation() const { return _model->Rotation(); }
    engine::Vector3 EulerAngles() const { return _model->Angles(); }

    void SetCoord(const Coord& coord);
    // What is no number changes nothing.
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
