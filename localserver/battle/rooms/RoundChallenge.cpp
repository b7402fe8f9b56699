/*
 * Leads a battle in rounds that alternate with pauses. _pause is the switch: while it is above
 * zero no round runs and hits do not count. OnShotDown counts points until EndRound starts the
 * pause, and OnFight lets it run down and calls BeginRound. The derived classes supply the
 * targets, the limits and the rule for who gets a point.
 */
#include "localserver/battle/rooms/RoundChallenge.h"

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/PlaneEventCode.h"

using Photon::PlaneEventCode;

namespace {

constexpr int Balloons = 5, Wingmen = 3;

}  // namespace

void RoundChallenge::OnPrepared() {
    _round = 0;
    _isOvertime = false;
    // The first round starts without a NextRound event, which OnFight sends for the later ones.
    BeginRound();
}

void RoundChallenge::BeginRound() {
    ++_round;
    _red = _blue = 0;
    _pause = 0;
    SendTargets();
}

void RoundChallenge::OnFight(float seconds) {
    // The exchange sets overtime once and must come before IsRunning, so that it is also set when
    // time runs out during a pause. A running round is ended at once; in a pause nothing more is
    // needed.
    if (IsTimeOver() && !std::exchange(_isOvertime, true) && IsRunning()) EndRound();
    if (IsRunning()) return;
    _pause -= seconds;
    if (!IsRunning()) return;
    BeginRound();
    // Told after BeginRound, so that _round is already the number of the new round.
    Room().Tell(PlaneEventCode::NextRound, _round);
    TellInfo();
}

void RoundChallenge::OnShotDown(BattleUnit& victim, BattleUnit* attacker) {
    const Camp winner = WinnerOf(victim, attacker);
    // A target shot down during the pause earns nothing, neither for the side nor for the
    // attacker.
    if (winner == Camp::Null || !IsRunning()) return;
    Earn(attacker, 1);
    int& count = winner == Camp::Blue ? _blue : _red;
    ++count;
    // In overtime a single target is enough. Otherwise three of five balloons or all three wingmen
    // are needed.
    if (count >= (_isOvertime ? 1 : GetRules().targetsToWin)) return EndRound();
    TellInfo();
}

/// Ends a round. The side that has shot down more targets wins it.
void RoundChallenge::EndRound() {
    constexpr float Pause = 4;
    _pause = Pause;
    Room().Tell(PlaneEventCode::RoundOver, {});
    // A tie is possible when time runs out, for example at 1 to 1. Then nobody gets the round, and
    // the next one is decided by its first target.
    if (_blue != _red) AddScore(_blue > _red ? Camp::Blue : Camp::Red, 1);
}

bool RoundChallenge::IsDecided() const {
    return std::max(Score(Camp::Blue), Score(Camp::Red)) >= GetRules().roundsToWin;
}

void RoundChallenge::Describe(Info& info) const {
    const Rules rules = GetRules();
    info[CloudMsgKey::roundIndex] = _round;
    info[rules.redKey] = _red;
    info[rules.blueKey] = _blue;
}

RoundChallenge::Rules BalloonChallenge::GetRules() const {
    // More than half of the balloons: (5 + 1) / 2 is 3, which the other side can no longer reach
    // with the two that are left.
    return {(Balloons + 1) / 2, 2, CloudMsgKey::redShootBalloonBombThisRound,
            CloudMsgKey::blueShootBalloonBombThisRound};
}

void BalloonChallenge::SendTargets() { SendBalloons(Balloons); }

Camp BalloonChallenge::WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const {
    const bool isBalloon = victim.GameData->PhotonUnitType == PhotonUnitType::BalloonBomb;
    // The balloon's own camp says nothing about the winner, so without an attacker there is no
    // point.
    return isBalloon && attacker ? attacker->Camp() : Camp::Null;
}

RoundChallenge::Rules WingmanChallenge::GetRules() const {
    return {Wingmen, 2, CloudMsgKey::redShootWingmanThisRound, CloudMsgKey::blueShootWingmanThisRound};
}

void WingmanChallenge::SendTargets() { SendWingmen(Wingmen); }

/// The side that gets the point. For a unit that has crashed it is the other side.
Camp WingmanChallenge::WinnerOf(const BattleUnit& victim, const BattleUnit* attacker) const {
    // Judged by the victim's camp, so the attacker is not needed.
    return victim.GameData->PhotonUnitType == PhotonUnitType::NPCPlane ? Other(victim.Camp()) : Camp::Null;
}
