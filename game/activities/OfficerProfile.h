#pragma once

#include "game/activities/EventStages.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/common/RecordFields.h"
#include "game/config/GameMode.h"

/// How far the player has come against an officer of the enemy. He joins a period of the week and
/// fights its stages in their order; some have a reward, which he can also take for some time after the end.
class OfficerProfile : public EventStages {
public:
    virtual void Fields(RecordFields& record);

    // What the event is.
    virtual ::GameMode Mode() const = 0;
    engine::Text EventName() const override;
    virtual const WeeklyEventCfgData& Rules() const = 0;
    virtual const OfficerMissionCfgData& Missions() const = 0;
    virtual bool IsUnlocked() const = 0;

    /// Whatever period it was.
    bool IsJoined() const { return state == 1; }
    virtual void Join() = 0;
    /// He begins anew, in a period of the week that has this Monday.
    virtual void Begin(int period, const engine::Text& monday);
    /// The record still tells in which period he was.
    void Leave() { state = 0; }
    int Stage() const override { return _stage; }
    int MaxStage() const override { return Rules().MaxStage(); }
    /// The one to fight, or the last one.
    int NextStage() const;
    /// Until the server's next answer.
    void Temporary_RecordCompleteStage() { ++_stage; }

    /// The joined period while it is over and its rewards can still be taken, else -1.
    int GetDeferringPeriod() const;
    /// Whether something is still to be taken once the period is over.
    virtual bool HasLateReward() const { return HasAnyStageReward(); }
    /// Whether the map opens the event's page by itself.
    bool NeedRemindReceive() const;

    /// The Monday of the week in which he joined: "2020-01-27".
    const engine::Text& GetActiveWeekStr() const { return week; }
    /// Of that week, also when he has left it.
    int Period() const { return periodId; }
    /// What belongs to another period is of no use any more.
    void TryResetIfNeed();

protected:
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
