#pragma once

#include "engine/scene/Routine.h"
#include "game/battle/results/BoundItem.h"
#include "game/battle/results/ExpGainBar.h"
#include "game/battle/results/TweenGameResultRewardItem.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows how a battle has ended and what it has brought: the rewards come one after another. The button leads
/// back to the hangar.
///
/// A player whose side fights on without him sees this page, too. Then it says how to watch, and a tap on the
/// battle behind the page leads there.
class PopPage_GameOverPage : public AbstractPage {
public:
    UIBinding::BoolProperty ResultVisible;  // false while the battle goes on
    UIBinding::BoolProperty VictoryVisible;
    UIBinding::Property<engine::Text> Result;
    UIBinding::ColorProperty ResultColor;
    UIBinding::Property<engine::Text> SubTitle;        // the kind of battle, or the boss's name
    UIBinding::Property<engine::Text> Score;           // such as "3:1"; absent in battles without a score
    UIBinding::Property<engine::Text> ReputationText;  // only after battles against other players
    // Instructions for watching; empty once the battle is over.
    UIBinding::Property<engine::Text> WatchingTip1;
    UIBinding::Property<engine::Text> WatchingTip2;
    UIBinding::Collection<BoundItem> Bounds;
    UIBinding::Property<engine::Text> BoundsTip;  // a text in place of rewards
    UIBinding::Property<engine::Text> Advice;     // what would have helped against the computer

    engine::Ref<ExpGainBar> expBar;

    /// Whether everything has been shown.
    bool IsAnimationFinished = false;

    /// For who has just lost his last plane and still taps to fire: for a moment that does nothing here.
    void IgnoreShots();

    void OnTapMenu();
    /// The player has tapped the battle behind the page.
    void ClickMask();

protected:
    void OnRefresh() override;
    /// Shows what there is to say of the battle once it is over. Subclasses add rewards with AddBound.
    virtual void ShowBattle() = 0;
    void ShowScore();
    void ShowReputation();
    /// What stands in place of rewards when there are none.
    static engine::Text NoBonusText();

    BoundItem* AddBound(const engine::Text& icon, RewardWorth worth, const engine::Text& topText = "");
    /// Adds the planes that count for the team's chest, if there are any.
    void AddTeamChest();
    int BoundsCount() const { return _boundsCount; }

private:
    std::vector<TweenGameResultRewardItem*> Entrances() const {
        return Object()->GetAllInChildren<TweenGameResultRewardItem>();
    }
    void ShowAdvice();
    engine::Routine PlayRewards();
    void FinishAnimation();
    engine::Routine Return();
    static void LeaveOthers();

    bool IsStillFiring() const;

    double _lastShot = 0;  // until then taps count as shots
    bool _menuButtonEnabled = true;
    int _boundsCount = 0;
};
