#pragma once

#include "game/operations/pages/ActivityTargetsPage.h"

struct RewardTaskCfgItem;

/// Base of the pages of activities with tasks.
class RewardTaskPage : public ActivityTargetsPage {
protected:
    void Refresh() override;
    void RefreshState() override;
    void OnTapTarget(int index) override;

    /// Leads to where the player can do the task.
    virtual void GoTo(const RewardTaskCfgItem& task) const = 0;
    /// The name of what he has to spend.
    virtual engine::Text Spent(const RewardTaskCfgItem& task) const { return ""; }

private:
    int _lastId = 0;  // of the period that is shown
};

/// Fights begin in the hangar, with the plane that the task asks for, or else with the player's.
class FightTaskPage : public RewardTaskPage {
protected:
    void GoTo(const RewardTaskCfgItem& task) const override;
};
class Activity_DailyFight : public FightTaskPage {};
class Activity_SumFight : public FightTaskPage {};
class Activity_BigFight : public FightTaskPage {};

/// Diamonds are bought in the store.
class ChargeTaskPage : public RewardTaskPage {
protected:
    void GoTo(const RewardTaskCfgItem& task) const override;
};
class Activity_DailyCharge : public ChargeTaskPage {};
class Activity_SumCharge : public ChargeTaskPage {};

/// Most is spent in the workshop.
class ConsumeTaskPage : public RewardTaskPage {
protected:
    void GoTo(const RewardTaskCfgItem& task) const override;
    engine::Text Spent(const RewardTaskCfgItem& task) const override;
};
class Activity_DailyConsume : public ConsumeTaskPage {};
class Activity_SumConsume : public ConsumeTaskPage {};
