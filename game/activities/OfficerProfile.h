#pragma once

#include "game/activities/EventStages.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/common/RecordFields.h"
#include "game/config/GameMode.h"

/// How far the player has come against an officer of the enemy. He joins a period of the week and fights its
/// stages in their order. Some stages have a reward, which he can also take for some time after the period.
class OfficerProfile : public EventStages {
public:
    virtual void Fields(RecordFields& record);

    // Which event it is.
    virtual ::GameMode Mode() const = 0;
    engine::Text EventName() const override;
    virtual const WeeklyEventCfgData& Rules() const = 0;
    virtual const OfficerMissionCfgData& Missions() const = 0;
    virtual bool IsUnlocked() const = 0;

    /// Whether the player has joined any period.
    bool IsJoined() const { return state == 1; }
    virtual void Join() = 0;
    /// Begins a new record for this period of the week that starts on this Monday.
    virtual void Begin(int period, const engine::Text& monday);
    /// Forgets all but the period: he can't join it again.
    void Forget();
    /// The server keeps the rest: perhaps only its date is wrong.
    void Leave() { state = 0; }
    /// Goes on when the period that he has left is that of this time. Returns whether it is.
    bool Return(const engine::DateTime& now);
    int Stage() const override { return _stage; }
    int MaxStage() const override { return Rules().MaxStage(); }
    /// The stage to be fought next; the last one when all are won.
    int NextStage() const;
    /// None when the table lacks it.
    const OfficerMissionLevelData* NextMission() const { return Missions().GetLevelData(NextStage()); }
    /// Counts a stage as won until the server's next answer.
    void Temporary_RecordCompleteStage() { ++_stage; }

    /// The joined period, if it is over and its rewards can still be taken; otherwise -1.
    int GetDeferringPeriod(const engine::DateTime& now = Now()) const;
    /// Whether the player can still take something when the period is over.
    virtual bool HasLateReward() const { return HasAnyStageReward(); }
    /// Whether the map opens the event's page by itself, since a reward waits there.
    bool NeedRemindReceive() const;

    /// The Monday of the week in which the player joined, such as "2020-01-27".
    const engine::Text& GetActiveWeekStr() const { return week; }
    /// The period of that week that he joined, also when he has left it.
    int Period() const { return periodId; }
    /// Forgets the record when it belongs to another period.
    void TryResetIfNeed();

protected:
    static engine::DateTime Now();

    virtual bool HasRewardNow() const { return HasAnyStageReward(); }
    virtual int GraceSeconds() const = 0;
    virtual void RequestReset() = 0;

    int periodId = 0;

private:
    bool BelongsTo(const engine::DateTime& now) const;
    /// Whether the period is over, but its rewards can still be taken.
    bool IsInGraceTime(const engine::DateTime& now) const;

    int state = 0;
    engine::Text week = "";
    int _stage = 0;
};
