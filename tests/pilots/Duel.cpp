/*
 * Lets two planes fight for a fixed time and scores each one's position frame by frame. Judge runs
 * twice per frame with the roles exchanged; shots are taken from the planes' fire ids at the end,
 * before the field is cleared.
 */
#include "tests/pilots/Duel.h"

#include <algorithm>

using namespace engine;

void Score::Add(const Score& other) {
    behind += other.behind;
    inSight += other.inSight;
    // A sum as well, so it takes a division by the number of duels to get the average.
    longest += other.longest;
    bullets += other.bullets;
    missiles += other.missiles;
}

// They start 1800 apart at equal height, facing each other.
Duel::Duel(Battlefield& field, int firstGrade, int secondGrade)
    : _field(field),
      _first{field.Add(firstGrade, Camp::Blue, {-900, 1500, 0}, 90), {}},
      _second{field.Add(secondGrade, Camp::Red, {900, 1500, 0}, 270), {}} {}

std::pair<Score, Score> Duel::Fight() {
    for (double time = 0; time < Seconds; time += Battlefield::FrameTime) {
        _field.Step();
        Judge(_first, _second);
        Judge(_second, _first);
    }
    for (Side* side : {&_first, &_second}) {
        side->score.bullets = side->plane->LastCannonFireId;
        side->score.missiles = side->plane->LastMissileFireId;
    }
    _field.Clear();
    return {_first.score, _second.score};
}

void Duel::Judge(Side& own, const Side& other) {
    constexpr float Near = 1000;
    const SceneObject* plane = own.plane->Object();
    const SceneObject* prey = other.plane->Object();
    const Vector3 way = prey->Position() - plane->Position();
    const float aside = Vector3::Angle(plane->Forward(), way);
    // Both angles are needed: in a head-on approach aside is 0, but the prey's nose points 180
    // degrees off, so nobody is behind.
    const bool isBehind = way.Length() < Near && aside < 45 && Vector3::Angle(prey->Forward(), way) < 60;
    own.stretch = isBehind ? own.stretch + Battlefield::FrameTime : 0;
    own.score.longest = std::max(own.score.longest, own.stretch);
    if (!isBehind) return;
    own.score.behind += Battlefield::FrameTime;
    if (aside < 10 && way.Length() < own.plane->CannonProperty->Distance())
        own.score.inSight += Battlefield::FrameTime;
}
