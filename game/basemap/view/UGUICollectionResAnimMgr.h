#pragma once

#include "engine/core/PerRun.h"
#include "game/common/Cost.h"
#include "game/common/MonoSingleton.h"

/// Celebrates on the world map.
class UGUICollectionResAnimMgr : public MonoSingleton<UGUICollectionResAnimMgr> {
public:
    /// "x25" with the resource's picture rises from a place on the map.
    void CollectAt(CostType costType, int amount, const engine::Vector3& place);

    /// Where the player has just won. What comes after that waits until it is finished.
    void DisplayMissionCompleteAnim(const engine::Text& posId);
    static void ExpectMissionCompleteAnim() { *isMissionCompleteAnimAwaited = true; }
    static bool IsMissionCompleteAnimFinished() { return !*isMissionCompleteAnimAwaited; }

    /// Nobody waits for what will not be seen.
    void OnDisabled() override { FinishMissionCompleteAnim(); }

protected:
    void Construct() override {}
    void Release() override {}

private:
    void FinishMissionCompleteAnim() { *isMissionCompleteAnimAwaited = false; }

    inline static engine::PerRun<bool> isMissionCompleteAnimAwaited;
};
