#pragma once

#include "localserver/rooms/Challenge.h"

/// Targets are shot down in rounds. In overtime the next target decides.
class RoundChallenge : public Challenge {
public:
    using Challenge::Challenge;

protected:
    struct Rules {
        int targetsToWin;  // a round
        int roundsToWin;   // the battle
        // Under which keys the devices are told what the sides have shot down in this round.
        uint8_t redKey;
        uint8_t blueKey;
    };
    virtual Rules GetRules() const = 0;
    /// As many as there should be when a round begins.
    virtual void SendTargets() = 0;
    /// Whose success it is; no camp for other units, and when nobody has shot it down.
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
    /// In this round.
    int _red = 0, _blue = 0;
    /// Until the next round, in seconds.
    float _pause = 0;
    bool _isOvertime = false;
};

/// Balloon bombs that belong to nobody: who is quicker?
class BalloonChallenge : public RoundChallenge {
public:
    using RoundChallenge::RoundChallenge;

protected:
    float RivalDamage() const override { return 0.65f; }
    Rules GetRules() const override;
    void SendTargets() override;
    Camp WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const override;
};

/// Each side has wingmen, and is after those of the other.
class WingmanChallenge : public RoundChallenge {
public:
    using RoundChallenge::RoundChallenge;

protected:
    float RivalDamage() const override { return 0.8f; }
    Rules GetRules() const override;
    void SendTargets() override;
    Camp WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const override;
};
