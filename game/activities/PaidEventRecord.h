#pragma once

#include "engine/data/DateTime.h"
#include "game/activities/EventStages.h"
#include "game/activities/GameTicketItem.h"
#include "game/common/RecordFields.h"

/// The player's run in a battle event that he pays to join. Each victory is a stage. The run is over after so
/// many victories or defeats, or with the event's period, and brings its chest. The server decides with the
/// same rules: `now` is what the player's clocks show.
class PaidEventRecord : public EventStages {
public:
    virtual void Fields(RecordFields& record);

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

    void Begin(const engine::DateTime& now);
    void CountBattle(bool isWon) { ++(isWon ? successCnt : failCnt); }
    /// He has had his chest.
    void End() { state = successCnt = failCnt = receivedStage = 0; }

protected:
    static engine::DateTime Now();

    /// The one that is open at that time.
    virtual void EnterPeriod(const engine::DateTime& now) = 0;
    virtual bool IsOfPeriodAt(const engine::DateTime& now) const = 0;
    /// Whether his period is over, but not for long.
    virtual bool IsInGraceTime(const engine::DateTime& now) const = 0;

    int state = 0;
    int repeatCnt = 0;  // runs in the period
    int successCnt = 0;
    int failCnt = 0;
};
