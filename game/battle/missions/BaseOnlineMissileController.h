#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/battle/missions/BaseMissionController.h"

/// Shows how a battle between two sides stands whose rules the room's server applies.
class BaseOnlineMissileController : public BaseMissionController {
public:
    /// What the room tells of the whole battle, by CloudMsgKey.
    using Info = engine::OrderedMap<uint8_t, int>;

    /// "3:1", the player's side first.
    engine::Text ScoreText = "0:0";

    void OnCreated() override;
    void Start() override { StartRoutine(AwaitBattlefield()); }
    /// Keeps the clock in step with the room.
    void Update() override;
    void MissionStart() override;

    /// Reads what the room tells of the whole battle, whenever that changes.
    virtual void UpdateBattlefieldInfo(const Info& info);
    /// Gets every event of the room: its PlaneEventCode, its content, and who sent it.
    virtual void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int sender);

    /// The sprite for what is counted.
    virtual const char* ScoreIcon() const = 0;

protected:
    virtual void ShowScore() const;

    /// The score's text, such as "3:1", from two numbers that the room tells.
    static engine::Text Compare(const Info& info, uint8_t redKey, uint8_t blueKey);

private:
    engine::Routine AwaitBattlefield();
    void UnitDie(int actorNr, int lifeCount);
    /// A player who only watches from now on can see his result.
    static void OnPlaneLost();
    void ShowGameMode() const;

    float _timeUpdateInterval = 0;
};
