#pragma once

#include "game/battle/missions/BaseOnlineMissileController.h"
#include "game/battle/net/RoomTable.h"

/// Battles of one, two or four players against as many.
class PvpController : public BaseOnlineMissileController {
public:
    void OnCreated() override;
    void OnDestroyed() override;

    void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int sender) override;
    const char* ScoreIcon() const override { return "Icon_Score"; }

private:
    /// The gold that the result will pay for it flies in at once.
    void ShowKillGold(const RoomTable& hit) const;
    /// One who only watches from now on sees his result already.
    void UnitDie(int actorNr, int lifeCount);
};
