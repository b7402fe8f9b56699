#pragma once

#include "engine/data/DateTime.h"
#include "game/activities/EventStages.h"
#include "game/activities/GameTicketItem.h"
#include "game/common/RecordFields.h"

/// The player's run in a battle event that he pays to join. Each victory is a stage. The run is over after so
/// many victories or defeats, or with the event's period, and brings its chest. The server uses the same
/// class to decide, and passes the player's time as `now`.
class PaidEventRecord : public EventStages {
public:
    virtual void Fields(RecordFields& record);

    /// The entry fee; none for an event that nobody can join.
    const GameTicketItem* Ticket() const;
    virtual bool IsOpen(const engine::DateTime& now = Now()) const = 0;
    /// The price of joining now. Only the first run of a period can be free.
    Cost GetJoinPrice(const engine::DateTime& now = Now()) const;
    /// Whether the player has joined in the present period, even if that run is over.
    bool IsJoined(const engine::DateTime& now = Now()) const;

    int SuccessCnt() const { return successCnt; }
    int FailCnt() const { return failCnt; }
    int Stage() const override { return successCnt; }
    int MaxStage() const override { return Ticket() ? Ticket()->Victories() : 0; }
    /// Whether the player has fought all battles of his run.
    bool IsRunOver() const;

    /// Whether the player can take his chest now. He can do so for some time after the period.
    bool NeedReceive(const engine::DateTime& now = Now()) const;

    /// Begins a run in the present period.
    void Begin(const engine::DateTime& now);
    void CountBattle(bool isWon) { ++(isWon ? successCnt : failCnt); }
    /// Ends the run, when the player has its chest.
    void End() { state = successCnt = failCnt = receivedStage = 0; }
    /// Lets a run that the player has paid while the clock was ahead go on in the present period.
    void Correct(const engine::DateTime& now) {
        if (state == 1 && IsOfPeriodAfter(now)) EnterPeriod(now);
    }

protected:
    static engine::DateTime Now();

    /// Notes the period that is open at that time.
    virtual void EnterPeriod(const engine::DateTime& now) = 0;
    virtual bool IsOfPeriodAt(const engine::DateTime& now) const = 0;
    /// Whether the joined period is still to come.
    virtual bool IsOfPeriodAfter(const engine::DateTime& now) const = 0;
    /// Whether the joined period ended only a short time ago.
    virtual bool IsInGraceTime(const engine::DateTime& now) const = 0;

    int state = 0;
    int repeatCnt = 0;  // how many runs the player has begun in the period
    int successCnt = 0;
    int failCnt = 0;
};
