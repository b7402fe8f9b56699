/*
 * Keeps two clocks in Update: about every two seconds it picks a new place for a strike, and about
 * every second it counts one step towards the next bolt. When the count is reached, the routine
 * Lightning places the bolt, brightens the scene, plays thunder, waits, and dims again. Flash sets
 * the light of sky and ground and the bolt's sprites together. Game over stops the routines,
 * restores the light and fades the sound.
 */
#include "game/battle/scenery/LightningManager.h"

#include "engine/maths/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/missions/BattleManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

namespace {
// How fast the flash appears and vanishes: brightness gained and lost in a second.
constexpr float Rise = 13;
constexpr float Fall = 8;
}  // namespace

void LightningManager::Start() {
    Listen(MessengerName::MSG_GameOver, &LightningManager::OnGameOver);
    // Flash multiplies these saved colours, not the current ones, so the brightness does not build
    // up from frame to frame.
    _skyLight = air->skyLight;
    _groundLight = air->groundLight;
    _bolt = Instantiate(LightningBolt->root, Object());
    _bolt->SetActive(false);
    for (auto* light : _bolt->GetAllInChildren<SpriteRenderer>(true)) _lights.emplace_back(light);
}

void LightningManager::Update() {
    if (BattleManager::IsGameOver()) return;
    if (Time::Now() > _lastRandomTime + 2) RandomPosition();
    if (Time::Now() > _lastLightningTime + 1) LightningInvoke();
}

/// Lightning strikes far away, in the upper half of the view.
void LightningManager::RandomPosition() {
    const Camera* camera = CameraManager::BattleCamera();
    if (!camera) return;
    // Set only once there is a camera, so that without one the next frame tries again.
    _lastRandomTime = Time::Now();
    Random& random = Random::Shared();
    const Vector3 seen{random.Range(0.0f, 1.0f), random.Range(0.5f, 1.0f),
                       static_cast<float>(random.Range(8000, 12000))};
    const Vector3 place = camera->ViewportToWorld(seen);
    // Only x and z come from the view; the height is always 2000.
    _lightningPosition = {place.x, 2000, place.z};
}

void LightningManager::LightningInvoke() {
    _lastLightningTime = Time::Now();
    if (++_count != _nexLightningTime) return;
    // Drawn even while a bolt is still shown. Otherwise the count would pass the old number and
    // never equal it again. If the first strike comes at 5 and 8 is drawn, the next is due at 13.
    _nexLightningTime = _count + Random::Shared().Range(5, 15);
    if (!_lightning) StartRoutine(Lightning());
}

Routine LightningManager::Lightning() {
    _lightning = true;
    _bolt->SetPosition(_lightningPosition);
    _bolt->SetActive(true);
    const float peak = Random::Shared().Range(MinIntensity, MaxIntensity);
    // A peak of 1.3 takes about 0.1 seconds to reach.
    for (float intensity = 0; intensity < peak; intensity += Rise * Time::Delta()) {
        Flash(intensity);
        co_await NextFrame();
    }
    PlayThunderSound();
    co_await Seconds(LightningFlashLength);
    for (float intensity = peak; intensity > 0; intensity -= Fall * Time::Delta()) {
        Flash(intensity);
        co_await NextFrame();
    }
    // The loop ends before it shows zero, so this brings back the exact saved light.
    Flash(0);
    _bolt->SetActive(false);
    _lightning = false;
}

void LightningManager::Flash(float intensity) {
    air->skyLight = _skyLight * (1 + intensity);
    air->groundLight = _groundLight * (1 + intensity);
    if (const Camera* camera = CameraManager::BattleCamera()) {
        const Vector3 eye = camera->Object()->Position();
        // The target has the bolt's own height, so the bolt turns towards the camera without
        // tilting.
        _bolt->LookAt({eye.x, _bolt->Position().y, eye.z});
    }
    for (const auto& light : _lights) light->color.a = std::min(intensity, 1.0f);
}

void LightningManager::PlayThunderSound() {
    if (!ProfileMgr::LocalSettings().SoundOn()) return;
    SoundComponent->PlayOneShot(
        ThunderClips[Random::Shared().Range(0, static_cast<int>(ThunderClips.size()))]);
}

void LightningManager::OnGameOver() {
    // Comes before the fade starts, or it would stop that as well. A flash cut off here no longer
    // cleans up after itself, hence the reset below.
    StopRoutines();
    if (_lightning) {
        Flash(0);
        _bolt->SetActive(false);
    }
    StartRoutine(FadeOutSound());
}

/// The sound fades in real time, since the game may be paused.
Routine LightningManager::FadeOutSound() {
    constexpr float Length = 1.5f;
    const float loud = SoundComponent->volume;
    for (float left = Length; left > 0; left -= Time::UnscaledDelta()) {
        SoundComponent->volume = loud * left / Length;
        co_await NextFrame();
    }
    SoundComponent->volume = 0;
}
