#pragma once

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

class PopPage_GameOverPage;

/// Leads the player from the end of a battle to his way back: a story after a boss, the outcome in a word,
/// all that he has earned, and his new level. Soon after it begins, the game's time stops.
class FightFinishPageController : public MonoSingletonAC<FightFinishPageController> {
public:
    /// Whether more is to be shown before the result's page lets the player go.
    bool IsBlocked = false;

    void GameOver();
    /// Leaves the battle's scene.
    static void ReturnToHangar();
    /// Lets a player leave who is out while his side fights on, on the page that will show the result.
    static PopPage_GameOverPage* ShowWatchingPage();

protected:
    void Construct() override {}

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
