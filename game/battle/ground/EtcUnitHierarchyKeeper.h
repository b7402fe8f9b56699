#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Material.h"
#include "engine/render/MeshRenderer.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

/// The parts of a unit that flies nowhere.
class EtcUnitHierarchyKeeper : public UnitHierarchyKeeper {
public:
    engine::Vector3 ModelOffset;  // where the model is, seen from the unit's place

    void OnCreated() override { Model->SetLocalPosition(Model->LocalPosition() + ModelOffset); }
    void Die() override;
};

/// The parts of a unit that burns for a while before it is gone.
class DelayDestroyUnitHierarchyKeeper : public EtcUnitHierarchyKeeper {
public:
    engine::Ref<engine::Material> DieMaterial;
    std::vector<engine::Ref<engine::MeshRenderer>> Renderers;
    // For each part, the material that it has while the unit lives.
    std::vector<engine::Ref<engine::Material>> Materials;

    void ValidateNodes() override;
    void Born(bool revive) override;
    void Die() override;

protected:
    /// The sound of its destruction.
    virtual const char* Sound() const = 0;
};

class AAGunHierarchyKeeper : public DelayDestroyUnitHierarchyKeeper {
    const char* Sound() const override { return "AAGun_exp"; }
};

class AAMissileHierarchyKeeper : public DelayDestroyUnitHierarchyKeeper {
    const char* Sound() const override { return "AAMissile_exp"; }
};

class RadarUnitHierarchyKeeper : public DelayDestroyUnitHierarchyKeeper {
    const char* Sound() const override { return "RadarUnit_exp"; }
};

/// The parts of a balloon, which has one of several colours, and bursts.
class BalloonBombHierarchyKeeper : public EtcUnitHierarchyKeeper {
public:
    std::vector<engine::Ref<engine::Material>> Materials;
    std::vector<engine::Ref<engine::MeshRenderer>> Renderers;

    void OnCreated() override;
    void Born(bool revive) override {}
    void Die() override;
};
