#pragma once

#include "game/activities/PaidEventRecord.h"
#include "game/config/ActMode.h"

/// The player's run in a weekly cup for planes of one category.
class CommonPayActivityRecordItem : public PaidEventRecord {
public:
    CommonPayActivityRecordItem(ActMode actMode = ActMode::None) : mode(actMode) {}

    void Fields(RecordFields& record) override;
    engine::Text EventName() const override;
    bool IsOpen(const engine::DateTime& now = Now()) const override;

    /// The Monday of the week in which the player joined, such as "2020-01-27".
    const engine::Text& GetActiveWeekStr() const { return week; }

protected:
    void EnterPeriod(const engine::DateTime& now) override;
    bool IsOfPeriodAt(const engine::DateTime& now) const override;
    bool IsOfPeriodAfter(const engine::DateTime& now) const override;
    bool IsInGraceTime(const engine::DateTime& now) const override;
    /// The stages of cups have no rewards.
    void RequestStageReward(int stage) override {}

private:
    ActMode mode;
    engine::Text week = "";
};
