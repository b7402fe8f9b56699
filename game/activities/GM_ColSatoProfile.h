/*
 * Fills in what OfficerProfile leaves open and adds no state of its own, so saving and resetting
 * the record are left entirely to the base classes.
 */
#pragma once

#include "game/activities/OfficerProfile.h"

/// The player's battles against Colonel Sato.
class GM_ColSatoProfile : public OfficerProfile {
public:
    ::GameMode Mode() const override { return GameMode::ColSato; }
    const WeeklyEventCfgData& Rules() const override;
    const OfficerMissionCfgData& Missions() const override;
    bool IsUnlocked() const override;
    void Join() override;

protected:
    int GraceSeconds() const override;
    void RequestReset() override;
    void RequestStageReward(int stage) override;
};
