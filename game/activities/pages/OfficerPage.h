#pragma once

#include "game/activities/OfficerProfile.h"
#include "game/activities/pages/EventPage.h"

/// The page of an event against an enemy officer, whose stages are fought one after the other.
class OfficerPage : public EventPage {
public:
    /// What a player hears whose next stage is for two; empty for other stages.
    UIBinding::Property<engine::Text> MateTip;
    /// 1 while the player waits for somebody to fight with.
    UIBinding::IntProperty MatchingStatus;

    void OnTapJoin();
    void OnTapAttack();
    void OnTapCancel();

protected:
    void OnDismiss() override;
    void Refresh() override;
    OfficerProfile& Record() const override = 0;
    /// The status of a player who has joined, while the period is open.
    virtual Status StatusInPeriod() const = 0;

    GameMode Mode() const override { return Record().Mode(); }
    PeriodStatus CalcPeriod(double& timeTo) const override;
    Status CalcStatus(PeriodStatus period) const override;
    PlaneCategory NeededPlanes() const override;

private:
    engine::Routine FindMate();
    void ShowSearch(float seconds);
    static void LeaveRoom();

    bool _isCanceled = false;
};
