#pragma once

#include "localserver/battle/rooms/Challenge.h"

/// Base of challenges in which targets are shot down in rounds. In overtime the next target decides.
class RoundChallenge : public Challenge {
public:
    using Challenge::Challenge;

protected:
    struct Rules {
        int targetsToWin;  // targets that win a round
        int roundsToWin;   // rounds that win the battle
        // The keys under which the devices are told what each side has shot down in this round.
        uint8_t redKey;
        uint8_t blueKey;
    };
    virtual Rules GetRules() const = 0;
    /// Adds the targets that are missing at the beginning of a round.
    virtual void SendTargets() = 0;
    /// The side that gets a point for a unit. None for other units, and when nobody has shot it down.
    virtual Camp WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const = 0;

    void OnPrepared() override;
    void OnFight(float seconds) override;
    void OnShotDown(BattleUnit& victim, BattleUnit* attacker) final;
    bool IsDecided() const override;
    void Describe(Info& info) const override;

private:
    void BeginRound();
    void EndRound();
    bool IsRunning() const { return _pause <= 0; }

    int _round = 0;
    /// The points of this round.
    int _red = 0, _blue = 0;
    /// Seconds until the next round.
    float _pause = 0;
    bool _isOvertime = false;
};

/// The targets are balloon bombs that belong to no side.
class BalloonChallenge : public RoundChallenge {
public:
    using RoundChallenge::RoundChallenge;

protected:
    float RivalDamage() const override { return 0.65f; }
    Rules GetRules() const override;
    void SendTargets() override;
    Camp WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const override;
};

/// The targets are the wingmen of the other side.
class WingmanChallenge : public RoundChallenge {
public:
    using RoundChallenge::RoundChallenge;

protected:
    float RivalDamage() const override { return 0.8f; }
    Rules GetRules() const override;
    void SendTargets() override;
    Camp WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const override;
};
