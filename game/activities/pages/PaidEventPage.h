#pragma once

#include "game/activities/PaidEventRecord.h"
#include "game/activities/pages/EventPage.h"
#include "game/config/ActMode.h"

/// A mark on the page for one of the defeats that end a run.
class EventDefeatModel : public UIBinding::ItemContext {
public:
    UIBinding::BoolProperty IsLost;
};

/// The page of an event against other players. Joining it costs something, and a number of defeats ends the
/// player's run.
class PaidEventPage : public EventPage {
public:
    UIBinding::IntProperty JoinVal;
    UIBinding::Property<engine::Text> JoinIcon;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty IsFree;
    UIBinding::IntProperty CurFai;
    UIBinding::IntProperty MaxFai;
    UIBinding::Collection<EventDefeatModel> DefeatList;

    void OnTapJoin();
    void OnTapFight();
    void OnTapReceive();

protected:
    PaidEventRecord& Record() const override = 0;
    /// The cup that the page is for; None for a challenge.
    virtual ActMode Cup() const { return ActMode::None; }
    Status CalcStatus(PeriodStatus period) const override;
    void Refresh() override;

    /// Joins the event, after the player has paid.
    virtual void Join(const Cost& price) = 0;
    virtual void ReceiveBox() = 0;

private:
    Cost joinCost;
};
