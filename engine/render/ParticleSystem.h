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
    float rotation = 0;  // degrees, clockwise on the screen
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

/// A texture of several pictures that a particle goes through in its life, the first at the top left.
struct TextureSheet {
    int tilesX = 1;
    int tilesY = 1;
    SheetMode mode = SheetMode::WholeSheet;
    int row = 0;
    float cycles = 1;
    Curve frameOverTime;  // the share of the pictures at each age; evenly when empty

    bool IsUsed() const { return tilesX * tilesY > 1; }
    /// The part of the texture that a particle of this age shows, from 0 to 1.
    Rect CoordinatesAt(float age) const;
};

/// Emits and moves particles, seen or not; a ParticleRenderer beside it shows them.
class ParticleSystem : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    bool playsOnEnable = true;
    float duration = 5;
    bool loops = true;
    bool realTime = false;  // goes on while the game is paused
    bool isLocal = false;   // the particles move with the object
    int maxParticles = 1000;

    bool emits = true;
    float rate = 10;  // particles a second
    std::vector<ParticleBurst> bursts;
    float radius = 0;  // they begin within this sphere

    float startLifetime = 1;
    float lifetimeRange = 0;  // each lives up to so much longer
    Color startColor = Color(1, 1, 1, 1);
    float minSize = 1;
    float maxSize = 1;
    bool turnsRandomly = true;
    float spin = 0;  // at most so many degrees a second, either way

    Vector3 localVelocity;  // in the object's space
    Vector3 worldVelocity;
    Vector3 randomVelocity;  // each axis up to half of it, either way
    float burstSpeed = 0;    // away from the middle
    float drag = 0;          // share of the speed lost in a second
    float gravity = 0;       // units per second and second, downwards

    float growth = 1;           // size at the end of its life, as a share of the start's
    std::vector<Color> colors;  // gone through during its life, times the start colour
    TextureSheet sheet;

    void Play();
    /// No new particles; those in the air live on.
    void Stop();
    void Clear();
    void Emit(int count);
    /// Moves on by game seconds at once.
    void Simulate(float seconds);
    float PlayTime() const { return _time; }
    void SetPlayTime(float seconds) { _time = seconds; }
    bool IsPlaying() const { return _playing; }

    const std::vector<Particle>& Particles() const { return _particles; }
    /// Around all that is in the air and all that may soon be, in the world.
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
    float _owed = 0;  // the part of a particle left over from the last frame
    Vector3 _lastPlace;
    std::vector<Particle> _particles;
};

}  // namespace engine
