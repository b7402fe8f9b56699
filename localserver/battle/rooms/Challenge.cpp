/*
 * Scales a rival by the victories of a run, tops up balloons and wingmen to a wanted number with
 * grades that follow the players' average level, and credits points to players.
 */
#include "localserver/battle/rooms/Challenge.h"

#include <algorithm>

using namespace engine;

void Challenge::Train(Fighter& rival) const {
    constexpr int BestRobot = 530;
    constexpr float MorePerVictory = 0.1f;
    const auto victories = static_cast<float>(rival.MissionId);
    // With grade 100 and 5 victories the rival gets grade 105 and 1.5 times RivalDamage. Only the
    // grade is capped, the damage is not.
    rival.Grade = std::min(rival.Grade + rival.MissionId, BestRobot);
    rival.Plane.DamageFactor = RivalDamage() * (1 + MorePerVictory * victories);
}

void Challenge::SendBalloons(int count) {
    // Levels 0 to 3 give grade 1, and from level 36 on it stays 10.
    const int grade = std::min(1 + Level() / 4, 10);
    // Counting starts at the living ones, so only the missing are sent, and none when there are
    // enough.
    for (int i = CountLiving(PhotonUnitType::BalloonBomb, Camp::Null); i < count; ++i)
        Send(PhotonUnitType::BalloonBomb, SpecificType::BalloonBomb, grade, Camp::Null,
             Places().Around(1300));
}

/// Adds wingmen, who are weaker than the players, since they are targets.
void Challenge::SendWingmen(int count) {
    const int grade = std::min(1 + Level() / 2, 40);
    for (const Camp camp : {Camp::Blue, Camp::Red})
        for (int i = CountLiving(PhotonUnitType::NPCPlane, camp); i < count; ++i)
            Send(PhotonUnitType::NPCPlane, SpecificType::Planes, grade, camp, Places().AtStart(camp, i + 1));
}

int Challenge::Level() const {
    int sum = 0;
    for (const auto& fighter : Fighters().All()) sum += fighter->Data->Level;
    // Rounds down, and needs at least one fighter because it divides by their number.
    return sum / static_cast<int>(Fighters().All().size());
}

void Challenge::Earn(BattleUnit* player, int points) {
    if (!player || !player->IsPlayer()) return;
    player->Score += points;
    player->Touch();
}
