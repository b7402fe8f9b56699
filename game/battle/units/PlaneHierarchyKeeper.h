#pragma once

#include "engine/audio/AudioSource.h"
#include "game/battle/flight/effects/PlaneMotion.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/planes/PlaneMaterialLoader.h"

/// Of a plane in a battle. Missiles hang on the first mount of each side.
class PlaneHierarchyKeeper : public UnitHierarchyKeeper {
public:
    using Nodes = std::vector<engine::Ref<engine::SceneObject>>;

    engine::Text PlaneCode;
    engine::Text PlaneName;     // of its paint
    engine::Text TemplateName;  // of its model
    engine::Text MissileName;
    engine::Text CannonName;
    Nodes LeftMissiles = Nodes(2);
    Nodes RightMissiles = Nodes(2);
    Nodes LeftMissileModes = Nodes(2);  // the missiles on these mounts
    Nodes RightMissileModes = Nodes(2);
    engine::Ref<engine::SceneObject> TL;  // the wing tips
    engine::Ref<engine::SceneObject> TR;
    engine::Ref<engine::AudioSource> FlyAudioSource;
    engine::Ref<::PlaneMaterialLoader> PlaneMaterialLoader;
    engine::Ref<PlaneMotion> Motion;

    void ValidateNodes() override;
    void Born(bool revive) override;
    void Die() override;

    /// Each model's rudders turn in their own way.
    void SetUpRudders();
    /// Hangs missiles of this kind below the wings. Those that hang there already stay.
    void AssemblyMissile(const engine::Text& missileName);
    static engine::SceneObject* CreatMissileMode(const engine::Text& missileName,
                                                 const engine::SceneObject* missile,
                                                 engine::SceneObject* mount, const engine::Vector3& scale);

    virtual engine::Vector3 GetMissileScale(const engine::Text& missileName) const = 0;
};
