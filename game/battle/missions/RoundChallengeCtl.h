#pragma once

#include "game/battle/hud/UnitIcon.h"
#include "game/battle/missions/BaseOnlineMissileController.h"
#include "game/battle/net/CloudMsgKey.h"

/// A challenge in rounds: who shoots down most targets wins a round, and who wins most rounds the battle.
class RoundChallengeCtl : public BaseOnlineMissileController {
public:
    int RoundIdx = 1;
    /// The rounds that each side has won. ScoreText is the score of the present round.
    engine::Text TotalScoreText = "0:0";

    void UpdateBattlefieldInfo(const Info& info) override;
    void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int sender) override;

protected:
    void ShowScore() const override;
    /// The keys under which the room tells what each side has shot down in this round: red's, and blue's.
    virtual std::pair<uint8_t, uint8_t> RoundKeys() const = 0;
};

class GameCtl_BalloonBombChallenge : public RoundChallengeCtl {
public:
    const char* ScoreIcon() const override { return UnitIcon(SpecificType::BalloonBomb); }

protected:
    std::pair<uint8_t, uint8_t> RoundKeys() const override {
        return {CloudMsgKey::redShootBalloonBombThisRound, CloudMsgKey::blueShootBalloonBombThisRound};
    }
};

class GameCtl_ShootDownWingmanChallenge : public RoundChallengeCtl {
public:
    const char* ScoreIcon() const override { return "Icon_Shoot_Down_Wingman"; }

protected:
    std::pair<uint8_t, uint8_t> RoundKeys() const override {
        return {CloudMsgKey::redShootWingmanThisRound, CloudMsgKey::blueShootWingmanThisRound};
    }
};
