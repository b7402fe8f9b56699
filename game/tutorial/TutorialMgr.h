#pragma once

#include <optional>

#include "engine/core/Text.h"
#include "game/player/PlayerRecord.h"

/// In the order in which a new player goes through them. The server knows them by name.
enum class TutorialStage { LearnFight, ChangeName, EnterBattlefield };

/// What the player has been taught, and what he is being taught now.
class TutorialMgr : public PlayerRecord<TutorialMgr> {
public:
    /// As the server writes it: {"LearnFight": 1}.
    void LoadRecordData(const engine::Text& json);
    bool IsComplete(TutorialStage stage) const;
    /// The server is told once.
    void CompleteStage(TutorialStage stage);

    /// While it is so, others hold back their pop-ups and gestures.
    bool IsWork() const { return _current.has_value(); }
    std::optional<TutorialStage> CurrentStage() const { return _current; }
    void StartWork(TutorialStage stage) { _current = stage; }
    void StopWork();
    /// Starts the first thing that he has yet to learn in the hangar.
    void EnterHangar();

    // In the tutorial battle: the plane that everybody flies there, and how good his enemy is.
    static engine::Text GetTutorialPlane() { return "B08"; }
    static int GetNPCLevel() { return 1; }

private:
    std::vector<TutorialStage> _completeStage;
    std::optional<TutorialStage> _current;
};
