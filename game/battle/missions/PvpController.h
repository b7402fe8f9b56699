#pragma once

#include "game/battle/missions/BaseOnlineMissileController.h"

struct Hit;

/// Battles of one, two or four players against as many.
class PvpController : public BaseOnlineMissileController {
public:
    void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int sender) override;
    const char* ScoreIcon() const override { return "Icon_Score"; }

private:
    /// Shows at once the gold that the result will pay for this kill.
    void ShowKillGold(const Hit& hit) const;
};
