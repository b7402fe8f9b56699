/*
 * Builds a UI mesh from the particles that a ParticleSystem on the same object simulates.
 * OnCreated finds that system, and enabling and disabling enter the component in and remove it
 * from the shared list `_running`, through which PlayByID and StopByID reach it. Routines create
 * bursts or end a timed run, and both starting and stopping cancel them. Populate draws one quad
 * for each particle.
 */
#include "game/ui/effects/UIParticleSystem.h"

#include "engine/core/Log.h"

using namespace engine;

namespace {

// A blend of 0.5 leaves the base as it is: 0.25 gives 2 * 0.25 * 0.5 = 0.25, and 0.75 gives 1 - 2
// * 0.25 * 0.5 = 0.75.
float Overlay(float base, float blend) {
    return base < 0.5f ? 2 * base * blend : 1 - 2 * (1 - base) * (1 - blend);
}

}  // namespace

void UIParticleSystem::OnCreated() {
    _system = Object()->Get<ParticleSystem>();
    if (!_system) return Log::Error("its object has no ParticleSystem", this);
    // A lower limit of the system itself is kept.
    _system->maxParticles = std::min(_system->maxParticles, MaxParticleCount);
    // Leaves the start to AutoPlay in OnEnabled.
    _system->playsOnEnable = false;
}

void UIParticleSystem::OnEnabled() {
    Graphic::OnEnabled();
    _running->push_back(this);
    if (AutoPlay) Play();
}

void UIParticleSystem::OnDisabled() {
    Graphic::OnDisabled();
    std::erase(*_running, this);
    Stop(true);
}

void UIParticleSystem::Play() {
    if (!_system) return;
    // Otherwise bursts of an earlier call would go on beside the new ones, and an earlier timer
    // could end the new run.
    StopRoutines();
    if (PlayMode == AutoPlayMode::Customize) {
        StartRoutine(EmitBursts());
    } else {
        _system->Stop();  // the system plays from its beginning
        _system->Play();
    }
}

void UIParticleSystem::Play(float seconds) {
    Play();
    // Must follow Play, which cancels all routines and would cancel this one, too.
    StartRoutine(StopAfter(seconds));
}

void UIParticleSystem::Stop(bool clear) {
    if (!_system) return;
    StopRoutines();
    _system->Stop();
    if (clear) _system->Clear();
}

Routine UIParticleSystem::EmitBursts() {
    while (true) {
        // Waits first, so the first burst comes one interval after the start. Both settings are
        // read anew in each round.
        co_await Seconds(Intervals);
        _system->Emit(Count);
    }
}

Routine UIParticleSystem::StopAfter(float seconds) {
    co_await Seconds(seconds);
    Stop();
}

void UIParticleSystem::PlayByID(const Text& id) {
    // Walks a copy of the list, as systems that are enabled or disabled meanwhile change the
    // original. An empty id reaches none.
    for (const auto& system : std::vector(*_running))
        if (!id.IsEmpty() && system && system->Id() == id) system->Play();
}

void UIParticleSystem::StopByID(const Text& id) {
    for (const auto& system : std::vector(*_running))
        if (!id.IsEmpty() && system && system->Id() == id) system->Stop();
}

/// The mesh is built once more after the last particle has gone.
bool UIParticleSystem::IsOutdated() const { return _isDrawn || (_system && !_system->Particles().empty()); }

void UIParticleSystem::Populate(MeshBuilder& mesh) {
    // Set before the early return: the empty mesh after the last particle clears it, and
    // IsOutdated then stops asking for more.
    _isDrawn = _system && !_system->Particles().empty();
    if (!_isDrawn) return;
    const Rect picture = sprite ? sprite->OuterCoordinates() : Rect{0, 0, 1, 1};
    for (const Particle& particle : _system->Particles()) {
        const Rect tile = _system->sheet.CoordinatesAt(particle.Age());
        // Places the tile within the sprite: for a picture from 0.5 with width 0.5, a tile from
        // 0.25 with width 0.25 begins at 0.625 and is 0.125 wide.
        const Rect uv{picture.x + tile.x * picture.width, picture.y + tile.y * picture.height,
                      tile.width * picture.width, tile.height * picture.height};
        const Vector3 place =
            _system->isLocal ? particle.position : Object()->PointToLocal(particle.position);
        const float angle = -particle.rotation * ToRadians, half = particle.size / 2;
        // Half the sides of the turned square, with `up` at a right angle to `right`. For size 10
        // without rotation they are (5, 0) and (0, 5), and the corners are their sums and
        // differences around the place.
        const Vector3 right{std::cos(angle) * half, std::sin(angle) * half, 0}, up{-right.y, right.x, 0};
        const Color32 color = (ColorOf(particle) * Tint()).To32();
        const int first = mesh.VertexCount();
        mesh.AddVertex({place.x - right.x - up.x, place.y - right.y - up.y, 0}, color, {uv.x, uv.y});
        mesh.AddVertex({place.x - right.x + up.x, place.y - right.y + up.y, 0}, color, {uv.x, uv.Top()});
        mesh.AddVertex({place.x + right.x + up.x, place.y + right.y + up.y, 0}, color,
                       {uv.Right(), uv.Top()});
        mesh.AddVertex({place.x + right.x - up.x, place.y + right.y - up.y, 0}, color, {uv.Right(), uv.y});
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first + 2, first + 3, first);
    }
}

engine::Color UIParticleSystem::ColorOf(const Particle& particle) const {
    if (UseParticleColor) return particle.color;
    const engine::Color &own = Color(), &other = particle.color;
    const engine::Color overlay(Overlay(own.r, other.r), Overlay(own.g, other.g), Overlay(own.b, other.b), 0);
    // The ratio is the share of the graphic's own colour: at 1, the overlay has no influence.
    return engine::Color::Lerp(overlay, own, std::clamp(BlendRatio, 0.0f, 1.0f));
}
