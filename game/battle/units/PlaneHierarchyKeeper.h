#pragma once

#include "engine/audio/AudioSource.h"
#include "game/battle/flight/effects/PlaneMotion.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/planes/PlaneMaterialLoader.h"

/// The parts of a plane in a battle. Missiles hang on the first mount of each side.
class PlaneHierarchyKeeper : public UnitHierarchyKeeper {
public:
    using Nodes = std::vector<engine::Ref<engine::SceneObject>>;

    engine::Text PlaneCode;
    engine::Text PlaneName;     // the name of its paint
    engine::Text TemplateName;  // the name of its model
    engine::Text MissileName;
    engine::Text CannonName;
    Nodes LeftMissiles = Nodes(2);
    Nodes RightMissiles = Nodes(2);
    Nodes LeftMissileModes = Nodes(2);  // the missiles that hang on the mounts
    Nodes RightMissileModes = Nodes(2);
    engine::Ref<engine::SceneObject> TL;  // wing tips: left and right
    engine::Ref<engine::SceneObject> TR;
    engine::Ref<engine::AudioSource> FlyAudioSource;
    engine::Ref<::PlaneMaterialLoader> PlaneMaterialLoader;
    engine::Ref<PlaneMotion> Motion;

    void ValidateNodes() override;
    void Born(bool revive) override;
    void Die() override;

    /// Gives the rudders the angles of this model.
    void SetUpRudders();
    /// Hangs missiles of this kind below the wings, unless they hang there already.
    void AssemblyMissile(const engine::Text& missileName);
    static engine::SceneObject* CreatMissileMode(const engine::Text& missileName,
                                                 const engine::SceneObject* missile,
                                                 engine::SceneObject* mount, const engine::Vector3& scale);

    virtual engine::Vector3 GetMissileScale(const engine::Text& missileName) const = 0;
};
