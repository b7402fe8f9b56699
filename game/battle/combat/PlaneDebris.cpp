/*
 * Lets a piece of debris fall in an arc, fade and return itself to its pool. OnCreated notes the
 * particle sizes once, StartMove sets everything that differs from use to use, and Update does the
 * rest from the time that has passed.
 */
#include "game/battle/combat/PlaneDebris.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/PoolManager.h"

using namespace engine;

void PlaneDebris::OnCreated() {
    for (auto* particles : Object()->GetAllInChildren<ParticleSystem>(true))
        _parts.push_back({particles, particles->minSize, particles->maxSize});
}

void PlaneDebris::StartMove(std::string_view poolName, const Vector3& startSpeed, bool isOnPlayer) {
    Random& chance = Random::Shared();
    // Kept as a view, so the text behind the name has to last until the piece is back in its pool.
    _poolName = poolName;
    _speed = startSpeed;
    _startTime = Time::Now();
    _vertAcc = isOnPlayer ? 10.0f : 8.0f;
    _sustain = isOnPlayer ? chance.Range(2.0f, 2.2f) : chance.Range(2.6f, 3.2f);
    SetSize(isOnPlayer ? chance.Range(1.0f, 2.0f) : chance.Range(0.8f, 1.2f));
    SetAlpha(1);
}

void PlaneDebris::Update() {
    constexpr float FadeTime = 2, SmokeTime = 1, HorizAcc = 1.2f;
    // Negative until the fading begins. With a _sustain of 3 the alpha is 0.5 after 4 seconds and
    // 0 after 5, and the piece is returned after 6.
    const float fading = static_cast<float>(Time::Now() - _startTime) - _sustain;
    if (fading > FadeTime + SmokeTime) return PoolManager::Inst()->Unspawn(_poolName, Object());
    if (fading > 0) SetAlpha(std::max(1 - fading / FadeTime, 0.0f));

    const Vector3 across = Vector3(_speed.x, 0, _speed.z);
    _speed -= (across.Normalized() * HorizAcc + Vector3::Up * _vertAcc) * Time::Delta();
    Object()->Move(_speed * Time::Delta(), Space::World);
    Object()->SetRotation(Quaternion::LookRotation(_speed));
}

void PlaneDebris::SetAlpha(float alpha) {
    for (const Part& part : _parts) part.particles->startColor.a = alpha;
}

void PlaneDebris::SetSize(float sizeScale) {
    for (const Part& part : _parts) {
        // Scaled from the noted sizes, because scaling the current ones would add up from use to
        // use.
        part.particles->minSize = part.minSize * sizeScale;
        part.particles->maxSize = part.maxSize * sizeScale;
    }
}
