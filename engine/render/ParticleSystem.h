#pragma once

#include <vector>

#include "engine/maths/Bounds.h"
#include "engine/maths/Color.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"

namespace engine {

struct Particle {
    Vector3 position;  // in the world, or in the object's space for local systems
    Vector3 velocity;
    float rotation = 0;  // in degrees, clockwise on the screen
    float spin = 0;
    float startSize = 1;
    float size = 1;
    Color startColor;
    Color color;
    float lifetime = 1;
    float remaining = 1;

    float Age() const { return 1 - remaining / lifetime; }
};

struct ParticleBurst {
    float time = 0;
    int count = 10;
};

enum class SheetMode { WholeSheet, SingleRow };

/// A texture with several pictures that a particle shows one after another. The first is at the top left.
struct TextureSheet {
    int tilesX = 1;
    int tilesY = 1;
    SheetMode mode = SheetMode::WholeSheet;
    int row = 0;
    float cycles = 1;
    Curve frameOverTime;  // the share of the pictures by the particle's age; without keys they change evenly

    bool IsUsed() const { return tilesX * tilesY > 1; }
    /// The part of the texture that a particle of this age shows, from 0 to 1.
    Rect CoordinatesAt(float age) const;
};

/// Creates and moves particles, whether they are visible or not. A ParticleRenderer on the same object shows
/// them.
class ParticleSystem : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    bool playsOnEnable = true;
    float duration = 5;
    bool loops = true;
    bool realTime = false;  // whether it continues while the game is paused
    bool isLocal = false;   // whether particles move with the object
    int maxParticles = 1000;

    bool emits = true;
    float rate = 10;  // particles in a second
    std::vector<ParticleBurst> bursts;
    float radius = 0;  // the sphere in which particles begin

    float startLifetime = 1;
    float lifetimeRange = 0;  // seconds by which a particle may live longer
    Color startColor = Color(1, 1, 1, 1);
    float minSize = 1;
    float maxSize = 1;
    bool turnsRandomly = true;
    float spin = 0;  // degrees in a second at most, in either direction

    Vector3 localVelocity;  // in the object's space
    Vector3 worldVelocity;
    Vector3 randomVelocity;  // for each axis: up to half of this, in either direction
    float burstSpeed = 0;    // away from the middle
    float drag = 0;          // share of the speed that is lost in a second
    float gravity = 0;       // units per second and second, downwards

    float growth = 1;           // size at the end of its life, as a share of the start's
    std::vector<Color> colors;  // the colours during its life, multiplied with the start colour
    TextureSheet sheet;

    void Play();
    /// Creates no more particles; existing ones live on.
    void Stop();
    void Clear();
    void Emit(int count);
    /// Moves the particles on by so many seconds immediately.
    void Simulate(float seconds);
    bool IsPlaying() const { return _playing; }

    const std::vector<Particle>& Particles() const { return _particles; }
    /// The box in the world around all particles, and those that may soon come.
    Bounds Box() const;

    /// Moves every running system on by the frame's game time.
    static void UpdateAll();

private:
    void EmitFor(float seconds);
    void EmitBursts(float from, float to);
    void EmitAt(const Vector3& place, float secondsAgo);
    void Move(float seconds);
    void Paint(Particle& particle) const;
    float Reach() const;

    bool _playing = false;
    float _time = 0;
    float _owed = 0;  // fraction of a particle that was left over from the last frame
    Vector3 _lastPlace;
    std::vector<Particle> _particles;
};

}  // namespace engine
