/*
 * Measures how faithfully a remote plane is shown over a poor connection. One plane fights a
 * rival, and its messages, delayed and sometimes lost, steer a copy far away in the same scene. In
 * every frame Fly steps the engine, sends, delivers what has arrived and compares the copy with
 * the recorded path of the real plane. The averages and percentiles of these comparisons make up
 * the Likeness.
 */
#include "tests/pilots/CopiedFlight.h"

#include <algorithm>
#include <limits>

#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/Startup.h"
#include "game/battle/combat/BulletPool.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/net/PhotonSettings.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

using namespace engine;

namespace {

constexpr float FrameTime = 1 / 60.0f;
constexpr int PlaneNr = 501, RivalNr = 502, CopyNr = 2;
constexpr Vector3 Elsewhere{20'000, 0, 0};  // so far away that the pilots don't see the copy

}  // namespace

CopiedFlight::CopiedFlight(const Connection& connection) : _connection(connection) {
    Startup::Open("Pages");
    for (int frame = 0; frame < 3; ++frame) _engine.Step(FrameTime);
    auto* units = SceneObject::Create("Battle")->Add<BattlefieldUnitsMgr>();
    SceneObject::Create("Bullets")->Add<BulletPool>();
    SceneObject::Create("Missiles")->Add<MissilePool>();
    SceneObject::Create("Smoke")->Add<MissileChunkPool>();
    _room = RemoteRoom::Enter(GameMode::Test);
    // The delay is one way and in milliseconds, while a ping covers both ways.
    _room->ping = 2 * connection.delay;
    RemoteRoom::BeginBattle();
    const Coord place{{-600, 1500, 100}, {0, 90, 0}};
    _room->Join(RemoteRoom::Plane(PlaneNr, Camp::Blue, place));
    _room->Join(RemoteRoom::Plane(RivalNr, Camp::Red, {{600, 1500, 0}, {0, 270, 0}}));
    _room->Join(RemoteRoom::Plane(CopyNr, Camp::Blue, {place.position + Elsewhere, place.angle}));
    // The joined planes get a frame before their models are looked up.
    _engine.Step(FrameTime);
    _plane = units->GetUnitManager(PlaneNr)->Keeper->Model;
    _copy = units->GetUnitManager(CopyNr)->Keeper->Model;
}

// The time must cover at least 200 frames, about four seconds, because Compare records nothing
// before that and the results need values.
Likeness CopiedFlight::Fly(double seconds) {
    const double end = Time::Now() + seconds;
    while (Time::Now() < end) {
        // Frames never take exactly the same time on a real device.
        _engine.Step(FrameTime * Random::Shared().Range(0.8f, 1.3f));
        Send();
        Deliver();
        Compare();
    }
    const auto frames = static_cast<float>(_aside.size());
    float lateness = 0;
    for (const float late : _lateness) lateness += late / frames;
    return {lateness, Percentile(_aside), Percentile(_jerk), Percentile(_realJerk),
            static_cast<float>(_guessed) / frames};
}

void CopiedFlight::Send() {
    Random& chance = Random::Shared();
    const double now = Time::SinceStart();
    if (now < _nextSending) return;
    // A higher ping can change the sending rate. At ten messages a second, the next one is due 0.1
    // seconds from now.
    _nextSending = now + 1.0 / PhotonSettings::GetSendRateOnSerialize(_room->ping, PhotonParams::Inst());

    PlaneAgent::Message plane = _room->Hear(PlaneNr);
    plane.position += Elsewhere;
    // A lost message has still used up its turn, so the copy waits for the next regular one.
    if (chance.Chance(_connection.loss)) return;
    // A delay of 100 and a jitter of 40 with a chance of 0.5 make 0.12 seconds.
    const double way = (_connection.delay + chance.Unit() * static_cast<float>(_connection.jitter)) / 1000;
    _underWay.push_back({now + way, static_cast<uint32_t>(now * 1000), plane});
}

void CopiedFlight::Deliver() {
    // Jitter lets a later message overtake an earlier one, so they are ordered by arrival. Each is
    // delivered with the time at which it was sent.
    std::ranges::sort(_underWay, {}, &Packet::arrival);
    while (!_underWay.empty() && _underWay.front().arrival <= Time::SinceStart()) {
        _room->Move(CopyNr, _underWay.front().plane, _underWay.front().sentAt);
        _underWay.erase(_underWay.begin());
    }
}

void CopiedFlight::Compare() {
    constexpr size_t Remembered = 200;
    // The newest entry is in front. The real position is shifted by the same distance as the
    // messages, so that both paths can be compared directly.
    _real.push_front({Time::SinceStart(), _plane->Position() + Elsewhere});
    _shown.push_front(_copy->Position());
    if (_real.size() < Remembered) return;  // the flight has just begun
    _real.resize(Remembered);
    _shown.resize(3);

    float aside = std::numeric_limits<float>::max(), late = 0;
    // Finds the point on the recent real path that is nearest to the copy. That separates being
    // late on the right path from being beside it.
    for (size_t i = 0; i + 1 < _real.size(); ++i) {
        const Vector3 from = _real[i + 1].position, way = _real[i].position - from;
        // The part runs from 0 at the older position to 1 at the newer. The lower bound avoids a
        // division by zero where the plane hasn't moved.
        const float part =
            Clamp01(Vector3::Dot(_shown[0] - from, way) / std::max(way.SquaredLength(), 0.001f));
        const float distance = Vector3::Distance(_shown[0], from + part * way);
        if (distance >= aside) continue;
        aside = distance;
        // If the nearest point lies halfway between positions from 9.88 and 9.90, and it is now
        // 10.00, the copy is 0.11 seconds late.
        late = static_cast<float>(_real[0].time - Lerp(_real[i + 1].time, _real[i].time, part));
    }
    _aside.push_back(aside);
    _lateness.push_back(late);
    const float frame = Time::Delta(), longer = frame / std::exchange(_lastFrame, frame);
    const auto jerk = [longer](const Vector3& now, const Vector3& before, const Vector3& earlier) {
        // Compares the last step with the one before, scaled to the frame's length. After a step
        // of 1 and a frame 1.25 times as long, a step of 1.25 counts as 0, so uneven frames alone
        // don't look like jerks.
        return ((now - before) - (before - earlier) * longer).Length();
    };
    _jerk.push_back(jerk(_shown[0], _shown[1], _shown[2]));
    // The real plane's own jerks serve as the measure for those of the copy.
    _realJerk.push_back(jerk(_real[0].position, _real[1].position, _real[2].position));
    _guessed += Photon::BattlefieldMgr::Inst()->GetPlayer(CopyNr)->IsExtrapolation();
}

float CopiedFlight::Percentile(std::vector<float>& values) {
    // Of 200 values this picks the one at index 198, the second largest, so a single outlier
    // doesn't decide the result. The search reorders the values, which then no longer follow the
    // frames.
    const auto place = values.begin() + static_cast<ptrdiff_t>(values.size() * 99 / 100);
    std::ranges::nth_element(values, place);
    return *place;
}
