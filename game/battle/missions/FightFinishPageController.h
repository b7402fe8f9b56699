#pragma once

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

class PopPage_GameOverPage;

/// What the player sees between the end of a battle and his way back: a story after a boss, the outcome in a
/// word, all that he has earned, and his new level. Game time soon stands still.
class FightFinishPageController : public MonoSingletonAC<FightFinishPageController> {
public:
    /// There is more to come: the result's page does not let him go yet.
    bool IsBlocked = false;

    void GameOver();
    /// The player is out while his side fights on: the page on which he will see the result lets him leave.
    static void ShowWatchingPage();

protected:
    void Construct() override {}
    void Release() override {}

private:
    engine::Routine PauseTimeDelay();
    engine::Routine ShowOverPage();
    engine::Routine CheckStoryPage();
    engine::Routine ShowGameResultBanner();
    engine::Routine WaitForRewards(PopPage_GameOverPage* page);
    engine::Routine CheckLevelUpPage();
    void OnStoryFinished() { _isTalking = false; }
    void SetOverPageReady();

    bool _isTalking = false;
};
