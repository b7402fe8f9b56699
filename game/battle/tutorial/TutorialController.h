#pragma once

#include "game/battle/flight/AerobaticType.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/tutorial/FightTutorialState.h"
#include "game/battle/tutorial/HUDTutorialPage_UGUI.h"
#include "game/common/MonoSingleton.h"
#include "game/tutorial/TutorialHint.h"

/// Leads a new player through his first battle. Each lesson says in a short sentence what to do, shows it,
/// and goes on once the player has done it. He can't lose, and there is no result.
class TutorialController : public MonoSingleton<TutorialController> {
public:
    /// Starts that battle, also for a player who wants to repeat it.
    static void LearnHowToFight();

    /// The present lesson; the first one outside of this battle.
    static FightTutorialState CurFTState() {
        return Exist() ? Inst()->_lesson : FightTutorialState::a00_Init;
    }
    /// Whether the player may already do what this lesson teaches; always true in other battles.
    static bool IsOpen(FightTutorialState lesson) { return !Exist() || Inst()->_lesson >= lesson; }
    static bool IsAerobaticOpen(AerobaticType type);

    void Start() override;
    void Update() override;

protected:
    void Construct() override;
    void Release() override;

private:
    void EnterState(FightTutorialState state);
    void CompleteState();
    /// The player does what this lesson asks for. After so many seconds the next one follows.
    void Complete(FightTutorialState lesson, float seconds);
    FightTutorialState Next() const;

    void Say(TutorialHint text);
    void LeaveTo(const char* page);
    /// How far the player steers where the lesson wants him to, in radians.
    float Steering() const;

    void CreatePlayerPlane();
    void CreateNPC();
    void ShowWayToEnemy();
    void RenewEnergy();

    void OnPlayerDestroy();
    void OnAIDestroy() { Complete(FightTutorialState::e10_FindEnemy, 1); }
    void OnPlayerFireMissile(const engine::Text&) { Complete(FightTutorialState::e07_FireMissile, 4); }
    void OnPlayerFireCannon(const engine::Text&) { Complete(FightTutorialState::e08_FireCannon, 4); }
    void OnStartAerobatic(AerobaticType type, bool isLeft);
    void OnTapReturnHangar();

    FightTutorialState _lesson = FightTutorialState::a00_Init;
    bool _isNewbie = false;  // whether this is his first flight, which the statistics follow
    bool _isDone = false;    // whether the player has done what the lesson asks for
    float _tiltSustain = 0;  // for how many seconds he has steered as it asks
    engine::Ref<HUDPage> _hud;
    engine::Ref<HUDTutorialPage_UGUI> _overlay;
};
