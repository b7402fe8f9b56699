#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "game/activities/EventStages.h"
#include "game/activities/GameTicketItem.h"

/// The player's run in a battle event that he pays to join. Each victory is a stage. The run is over after so
/// many victories or defeats, or with the event's period, and brings its chest. The server decides with the
/// same rules: `now` is what the player's clocks show.
class PaidEventRecord : public EventStages {
public:
    /// Without a record he has not joined.
    virtual void LoadProfile(const engine::Json& record);

    /// None for an event that nobody can join.
    const GameTicketItem* Ticket() const;
    virtual bool IsOpen(const engine::DateTime& now = Now()) const = 0;
    /// Free only with the first run of a period.
    Cost GetJoinPrice(const engine::DateTime& now = Now()) const;
    /// In the present period, even when the run is over.
    bool IsJoined(const engine::DateTime& now = Now()) const;

    int SuccessCnt() const { return successCnt; }
    int FailCnt() const { return failCnt; }
    int Stage() const override { return successCnt; }
    int MaxStage() const override { return Ticket() ? Ticket()->Victories() : 0; }
    /// Whether he has fought all battles of his run.
    bool IsRunOver() const;

    /// Whether his chest waits. He can also take it for some time after the period.
    bool NeedReceive(const engine::DateTime& now = Now()) const;

    /// The record of a run that begins now.
    engine::Json NewRun(const engine::DateTime& now) const;

protected:
    static engine::DateTime Now();

    /// How a record names the period that is open at that time, or the next one: {"prd": 3}.
    virtual engine::Json PeriodAt(const engine::DateTime& now) const = 0;
    virtual bool IsOfPeriodAt(const engine::DateTime& now) const = 0;
    /// Whether his period is over, but not for long.
    virtual bool IsInGraceTime(const engine::DateTime& now) const = 0;

    int state = 0;
    int repeatCnt = 0;  // runs in the period
    int successCnt = 0;
    int failCnt = 0;
};
