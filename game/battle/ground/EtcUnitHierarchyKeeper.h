#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Material.h"
#include "engine/render/MeshRenderer.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

/// Of a unit that flies nowhere.
class EtcUnitHierarchyKeeper : public UnitHierarchyKeeper {
public:
    engine::Vector3 ModelOffset;  // of the model from its place

    void OnCreated() override { Model->SetLocalPosition(Model->LocalPosition() + ModelOffset); }
    void Die() override;
};

/// Of one that burns for a while before it is gone.
class DelayDestroyUnitHierarchyKeeper : public EtcUnitHierarchyKeeper {
public:
    engine::Ref<engine::Material> DieMaterial;
    std::vector<engine::Ref<engine::MeshRenderer>> Renderers;
    std::vector<engine::Ref<engine::Material>> Materials;  // of each of them while it lives

    void ValidateNodes() override;
    void Born(bool revive) override;
    void Die() override;

protected:
    /// What is heard when it dies.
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

/// A balloon has one of several colours, and bursts.
class BalloonBombHierarchyKeeper : public EtcUnitHierarchyKeeper {
public:
    std::vector<engine::Ref<engine::Material>> Materials;
    std::vector<engine::Ref<engine::MeshRenderer>> Renderers;

    void OnCreated() override;
    void Born(bool revive) override {}
    void Die() override;
};
