#pragma once

#include <optional>

#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "game/common/GameEvent.h"
#include "game/player/PlayerRecord.h"

/// The steps of the tutorial, in their order. The server knows them by name.
enum class TutorialStage { LearnFight, ChangeName, EnterBattlefield };

namespace MessengerName {
inline constexpr GameEvent<TutorialStage> MSG_TutorialMgrStartWork{"TutorialMgrStartWork"};
}

/// Knows which steps of the tutorial the player has completed, and runs the present one.
class TutorialMgr : public PlayerRecord<TutorialMgr> {
public:
    /// For whoever opens the game to see something else: all steps count as completed until it ends. The
    /// player's record stays as it is.
    static void LeaveOut() { *_isLeftOut = true; }

    /// Reads the server's record: {"LearnFight": 1}.
    void LoadRecordData(const engine::Text& json);
    bool IsComplete(TutorialStage stage) const;
    /// Completes a step, and tells the server once.
    void CompleteStage(TutorialStage stage);

    /// Whether a step is running. Then other features open no pages and ignore gestures.
    bool IsWork() const { return _current.has_value(); }
    std::optional<TutorialStage> CurrentStage() const { return _current; }
    void StartWork(TutorialStage stage);
    void StopWork();
    /// Starts the first step in the hangar that the player has not completed. They follow the first flight.
    void EnterHangar();

    // For the tutorial's battle: the plane that every player flies there, and the grade of his enemy.
    static engine::Text GetTutorialPlane() { return "B08"; }
    static int GetNPCLevel() { return 1; }

private:
    std::vector<TutorialStage> _completeStage;
    std::optional<TutorialStage> _current;

    inline static engine::PerRun<bool> _isLeftOut;
};
