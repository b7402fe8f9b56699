#pragma once

#include "game/activities/OfficerProfile.h"

/// The player's battles against General Victor. A chest grows with each stage that he wins; he gets
/// it after the last one, or when the period is over.
class GM_LtGenVictorProfile : public OfficerProfile {
public:
    ::GameMode Mode() const override { return GameMode::LtGenVictor; }
    const WeeklyEventCfgData& Rules() const override;
    const OfficerMissionCfgData& Missions() const override;
    bool IsUnlocked() const override;
    void Join() override;

    /// Whether all stages are won.
    bool IsGotRewardBox() const;
    bool IsReceivedBox() const { return receivedBox == 1; }
    /// Opens the chest on its page.
    void ReceiveLtGenVictorBox();
    void CountBox() { receivedBox = 1; }
    bool HasLateReward() const override { return !IsReceivedBox(); }

    void Fields(RecordFields& record) override;
    void Begin(int period, const engine::Text& monday) override;

protected:
    bool HasRewardNow() const override;
    int GraceSeconds() const override;
    void RequestReset() override;
    void RequestStageReward(int stage) override;

private:
    int receivedBox = 0;
};
