#pragma once

#include "engine/core/PerRun.h"
#include "game/common/Cost.h"
#include "game/common/MonoSingleton.h"

/// Plays the animations for rewards and victories on the world map.
class UGUICollectionResAnimMgr : public MonoSingleton<UGUICollectionResAnimMgr> {
public:
    /// Shows "x25" with the resource's picture, which rises from a place on the map.
    void CollectAt(CostType costType, int amount, const engine::Vector3& place);

    /// Shows the base that the player has just beaten, as it stood before. Other news wait until it has
    /// fallen.
    void ShowBeatenBase(const engine::Text& posId);
    /// Lets the beaten base at this position fall.
    void DisplayMissionCompleteAnim(const engine::Text& posId);
    static bool IsMissionCompleteAnimFinished() { return !*isMissionCompleteAnimAwaited; }

    /// Ends the animation, since others would wait for it in vain. Nothing of the base remains.
    void OnDisabled() override;

protected:
    void Construct() override {}

private:
    void FinishMissionCompleteAnim() { *isMissionCompleteAnimAwaited = false; }

    engine::Ref<engine::SceneObject> _beatenBase;
    inline static engine::PerRun<bool> isMissionCompleteAnimAwaited;
};
