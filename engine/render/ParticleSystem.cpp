/*
 * Simulates particles on the CPU. UpdateAll passes the frame's time to each enabled system, and
 * Simulate cuts it into steps that first move the living particles and then emit new ones.
 * Emission comes from a steady rate and from timed bursts, and both end in EmitAt, which sets up a
 * single particle. Paint derives size and colour from age after each change. A system joins the
 * shared list when enabled; when disabled it leaves the list and loses its particles.
 */
#include "engine/render/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {
constexpr float LongestStep = 0.1f;

std::vector<ParticleSystem*> systems;

/// Particles have their own random numbers, since effects on the screen must not change those of the game.
Random chance(1);

Vector3 ChanceInBox(const Vector3& size) {
    return size * Vector3(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f));
}

// Needs at least one colour, which Paint checks. With three colours, age 0.75 gives place 1.5,
// halfway between the second and the third; at age 1 both indices are the last.
Color At(const std::vector<Color>& colors, float age) {
    const float place = std::clamp(age, 0.0f, 1.0f) * static_cast<float>(colors.size() - 1);
    const size_t before = static_cast<size_t>(place), after = std::min(before + 1, colors.size() - 1);
    return Color::Lerp(colors[before], colors[after], place - static_cast<float>(before));
}
}  // namespace

Rect TextureSheet::CoordinatesAt(float age) const {
    if (!IsUsed()) return {0, 0, 1, 1};
    const float share = (frameOverTime.IsEmpty() ? age : frameOverTime.Evaluate(age)) * cycles;
    // Only the fraction counts, so the pictures start again with each cycle: with 2 cycles, age
    // 0.6 gives 1.2 and then 0.2.
    const float part = share - std::floor(share);
    const int frame = mode == SheetMode::WholeSheet
                          ? static_cast<int>(part * static_cast<float>(tilesX * tilesY))
                          : static_cast<int>(part * static_cast<float>(tilesX)) + row * tilesX;
    const float width = 1 / static_cast<float>(tilesX), height = 1 / static_cast<float>(tilesY);
    // Frames count from the top, but the texture's y begins at the bottom. With 4 by 2 tiles,
    // frame 5 is the second in the lower row: x is 0.25 and y is 1 - 2 * 0.5 = 0.
    return {static_cast<float>(frame % tilesX) * width, 1 - static_cast<float>(frame / tilesX + 1) * height,
            width, height};
}

void ParticleSystem::UpdateAll() {
    for (ParticleSystem* system : systems)
        system->Simulate(system->realTime ? Time::UnscaledDelta() : Time::Delta());
}

void ParticleSystem::OnEnabled() {
    systems.push_back(this);
    _lastPlace = Object()->Position();
    if (playsOnEnable) Play();
}

void ParticleSystem::OnDisabled() {
    std::erase(systems, this);
    Clear();
    _playing = false;
}

void ParticleSystem::Play() {
    // Only a system that is not playing starts from the beginning; a call while it plays changes
    // nothing.
    if (!_playing) _time = _owed = 0;
    _playing = true;
}

void ParticleSystem::Stop() { _playing = false; }
void ParticleSystem::Clear() { _particles.clear(); }

void ParticleSystem::Simulate(float seconds) {
    while (seconds > 0) {
        const float step = std::min(seconds, LongestStep);
        // Moving comes first, because EmitFor has already advanced new particles by their share of
        // this step.
        Move(step);
        if (_playing) EmitFor(step);
        seconds -= step;
    }
    _lastPlace = Object()->Position();
}

void ParticleSystem::EmitFor(float seconds) {
    const float before = _time;
    _time += seconds;
    if (emits) {
        EmitBursts(before, _time);
        // New particles are spread over the way and the time since the last frame, so that a fast object
        // leaves no gaps.
        const Vector3 place = Object()->Position();
        // At the start there is no way to spread particles over, so the object's earlier place is
        // forgotten.
        if (before == 0) _lastPlace = place;
        // Fractions are carried over, or a low rate would never emit: 10 a second in steps of
        // 0.016 owes 0.16 each time, so the seventh step creates one and keeps 0.12.
        _owed += rate * seconds;
        const int count = static_cast<int>(_owed);
        _owed -= static_cast<float>(count);
        for (int i = 1; i <= count; ++i) {
            const float share = static_cast<float>(i) / static_cast<float>(count);
            EmitAt(Vector3::Lerp(_lastPlace, place, share), (1 - share) * seconds);
        }
    }
    if (_time < duration) return;
    // The time beyond the end is kept: 5.05 of 5 seconds becomes 0.05. The minimum keeps fmod from
    // dividing by zero.
    _time = loops ? std::fmod(_time, std::max(duration, 0.001f)) : duration;
    _playing = loops;
    // The next step begins at the new _time, so bursts between 0 and there must be made now.
    if (emits && loops) EmitBursts(0, _time);
}

void ParticleSystem::EmitBursts(float from, float to) {
    // The end is excluded because the next step starts with it; a burst on the border comes once.
    for (const ParticleBurst& burst : bursts)
        if (burst.time >= from && burst.time < to) Emit(burst.count);
}

void ParticleSystem::Emit(int count) {
    for (int i = 0; i < count; ++i) EmitAt(Object()->Position(), 0);
}

void ParticleSystem::EmitAt(const Vector3& place, float secondsAgo) {
    // Particles beyond the limit are dropped and not made up for later, since EmitFor has already
    // taken them off _owed.
    if (static_cast<int>(_particles.size()) >= maxParticles) return;
    Particle particle;
    const Vector3 outwards = chance.OnSphere();
    // The cube root spreads particles evenly through the sphere, as volume grows with the cube of
    // the radius: 0.125 gives half the radius, which encloses an eighth of the volume.
    particle.position = outwards * radius * std::cbrt(chance.Unit());
    particle.velocity =
        localVelocity + ChanceInBox(randomVelocity) + outwards * burstSpeed * chance.Range(0.6f, 1.0f);
    // Local particles stay relative to the object, so place and worldVelocity have no effect on
    // them.
    if (!isLocal) {
        particle.position = place + particle.position;
        particle.velocity = Object()->DirectionToWorld(particle.velocity) + worldVelocity;
    }
    particle.rotation = turnsRandomly ? chance.Range(0.0f, 360.0f) : 0;
    particle.spin = chance.Range(-spin, spin);
    particle.startSize = chance.Range(minSize, maxSize);
    particle.startColor = startColor;
    particle.lifetime = std::max(startLifetime + lifetimeRange * chance.Unit(), 0.001f);
    particle.position += particle.velocity * secondsAgo;
    particle.remaining = particle.lifetime - secondsAgo;
    Paint(particle);
    _particles.push_back(particle);
}

void ParticleSystem::Move(float seconds) {
    // The exponential makes the loss independent of the step's length: a drag of 1 leaves about
    // 37% of the speed after a second, in however many steps.
    const float kept = std::exp(-drag * seconds);
    for (Particle& particle : _particles) {
        particle.remaining -= seconds;
        particle.velocity = particle.velocity * kept;
        particle.velocity.y -= gravity * seconds;
        particle.position = particle.position + particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
        Paint(particle);
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.remaining <= 0; });
}

void ParticleSystem::Paint(Particle& particle) const {
    const float age = particle.Age();
    particle.size = particle.startSize * (1 + (growth - 1) * age);
    particle.color = colors.empty() ? particle.startColor : particle.startColor * At(colors, age);
}

// An estimate from the settings that ignores drag. Radius 1, speed 3, life 2, gravity 10 and size
// 1 give 1 + 6 + 20 + 1 = 28.
float ParticleSystem::Reach() const {
    const float speed =
        localVelocity.Length() + worldVelocity.Length() + randomVelocity.Length() / 2 + burstSpeed;
    const float life = startLifetime + lifetimeRange;
    return radius + speed * life + std::abs(gravity) * life * life / 2 + maxSize * std::max(growth, 1.0f);
}

Bounds ParticleSystem::Box() const {
    Bounds box{Object()->Position(), Vector3::One * Reach()};
    if (isLocal) return {box.center, box.extents * Object()->Scale()};
    // Particles in the world stay behind when the object moves away, so their places are included.
    // These are only middles, hence the added size.
    for (const Particle& particle : _particles) box.Include(particle.position);
    box.extents += Vector3::One * (maxSize * std::max(growth, 1.0f));
    return box;
}

}  // namespace engine
