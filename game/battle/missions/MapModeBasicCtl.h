#pragma once

#include "game/battle/missions/BaseMissionController.h"
#include "game/battle/missions/Map_BasicLevelData.h"
#include "game/battle/units/UnitPos.h"
#include "game/common/Cost.h"

/// The base of all missions on the world map. The player has one plane. He loses when he dies, surrenders or
/// is out of time; what he has to do is up to each kind of mission.
class MapModeBasicCtl : public BaseMissionController {
public:
    void Start() override;
    void Update() override;

    void MissionStart() override;

protected:
    /// Seconds before a destroyed unit is replaced.
    static constexpr float ReviveTime = 3;

    /// The row of the mission's level; none when the table lacks it.
    virtual const Map_BasicLevelData* InitLevelData() = 0;
    /// Runs when everything is set up, to say what the player has to do and to order the enemies.
    virtual void Begin() = 0;
    virtual void CreatePlayer() { CreatePlayer(1); }
    virtual void Timeout() { MissionFailed(); }

    /// Runs when any unit but the player's is destroyed, by whomever.
    virtual void OnAIDestroy() {}
    virtual void OnAIDestroyByMission(UnitManager* unit) { RewardAfterAiDestroy(unit); }
    virtual void OnPlayerDestroy() { MissionFailed(); }
    void OnSurrender() { MissionFailed(); }

    // What the player has to do, and how often. The HUD shows each goal on a line.

    /// Several goals have different targets.
    void AddGoal(const engine::Text& icon, int amount, SpecificType target = SpecificType::None);
    /// Counts once more for the goal, and ends the mission when it is accomplished.
    void Count(SpecificType target = SpecificType::None);
    int Left(SpecificType target = SpecificType::None) const;
    /// Whether all goals are reached, unless a mission has another rule.
    virtual bool IsAccomplished() const;

    void MissionCompleted() { Finish(GameResult::Win); }
    void MissionFailed() { Finish(GameResult::Lose); }

    void CreatePlayer(int lifeCount);
    void CreatePlayer(const engine::Text& planeCode, int lifeCount);
    /// Where an enemy starts who comes for the player.
    UnitPos Attacker(SpecificType type, int grade, int idxInWave) const;
    void CreateAttacker(int grade, int idxInWave);

    /// The seconds before the first wave, in which the player reads what the mission is about.
    static float FirstWaveDelay();

private:
    struct Goal {
        engine::Text icon;
        int amount = 0;
        SpecificType target = SpecificType::None;
        int done = 0;
    };

    void ShowGameMode();
    void ShowGoals() const;
    void RewardAfterAiDestroy(const UnitManager* unit);
    void Finish(GameResult result);

    const Map_BasicLevelData* _basicLevelData = nullptr;
    std::vector<Goal> _goals;
};
