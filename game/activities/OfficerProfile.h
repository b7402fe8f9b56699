#pragma once

#include "engine/data/Json.h"
#include "game/activities/EventStages.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/config/GameMode.h"

/// Reads the record. A player without one has not joined.
class OfficerProfile : public EventStages {
public:
    /// Without a record he has not joined.
    void LoadProfile(const engine::Json& record);

    // Which event it is.
    virtual ::GameMode Mode() const = 0;
    engine::Text EventName() const override;
    virtual const WeeklyEventCfgData& Rules() const = 0;
    virtual const OfficerMissionCfgData& Missions() const = 0;
    virtual bool IsUnlocked() const = 0;

    /// Whether the player has joined any period.
    bool IsJoined() const { return state == 1; }
    virtual void Join() = 0;
    int Stage() const override { return _stage; }
    int MaxStage() const override { return Rules().MaxStage(); }
    /// The stage to be fought next; the last one when all are won.
    int NextStage() const;
    /// Counts a stage as won until the server's next answer.
    void Temporary_RecordCompleteStage() { ++_stage; }

    /// The joined period, if it is over and its rewards can still be taken; otherwise -1.
    int GetDeferringPeriod() const;
    /// Whether the player can still take something when the period is over.
    virtual bool HasLateReward() const { return HasAnyStageReward(); }
    /// Whether the map opens the event's page by itself, since a reward waits there.
    bool NeedRemindReceive() const;

    /// The Monday of the week in which the player joined, such as "2020-01-27".
    const engine::Text& GetActiveWeekStr() const { return week; }
    /// Forgets the record when it belongs to another period.
    void TryResetIfNeed();

protected:
    virtual void Read(const engine::Json& record);
    virtual bool HasRewardNow() const { return HasAnyStageReward(); }
    virtual int GraceSeconds() const = 0;
    virtual void RequestReset() = 0;

    int periodId = 0;

private:
    bool BelongsToNow() const;

    int state = 0;
    engine::Text week = "";
    int _stage = 0;
};
