#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/battle/missions/BaseMissionController.h"

/// Shows how a battle of two sides stands that a server leads: its rules are there, not here.
class BaseOnlineMissileController : public BaseMissionController {
public:
    /// What is told of the whole battle, by CloudMsgKey.
    using Info = engine::OrderedMap<uint8_t, int>;

    /// "3:1", the player's side first.
    engine::Text ScoreText = "0:0";

    void OnCreated() override;
    void OnDestroyed() override;
    void Start() override { StartRoutine(AwaitBattlefield()); }
    /// Keeps the clock in step with the room.
    void Update() override;
    void MissionStart() override;

    /// What the room tells of the whole battle, whenever it changes.
    virtual void UpdateBattlefieldInfo(const Info& info);
    /// Everything that is told in the room: PlaneEventCode, its content, and who tells it.
    virtual void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int sender);

    /// What is counted, as a sprite's name.
    virtual const char* ScoreIcon() const = 0;

protected:
    virtual void ShowScore() const;

    /// Two numbers that the room tells as the score's text.
    static engine::Text Compare(const Info& info, uint8_t redKey, uint8_t blueKey);

private:
    engine::Routine AwaitBattlefield();
    void ShowGameMode() const;

    float _timeUpdateInterval = 0;
};
