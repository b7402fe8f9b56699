/*
 * Plays tracks on one AudioSource, with clips and volumes from UnitsAudioHelper. Construct has to
 * run first, since the rest works on the source that it adds. Menu, battle and result music all
 * start through PlayMusic. The player's music setting touches only the mute flag, not the
 * playback.
 */
#include "game/audio/BGMController.h"

#include "engine/scene/Time.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

namespace {

const char* TrackFor(GameMode mode) {
    switch (mode) {
        case GameMode::PHOTON_VER_1V1:
            return BGMController::InGameMusic_1v1;
        case GameMode::PHOTON_VER_2V2:
        case GameMode::PHOTON_VER_4V4:
            return BGMController::InGameMusic_2v2;
        case GameMode::Endless:
            return BGMController::InGameMusic_endless;
        case GameMode::Dare:
            return BGMController::InGameMusic_dare;
        case GameMode::Map_Boss:
            return BGMController::InGameMusic_boss;
        default:
            return BGMController::InGameMusic;
    }
}

}  // namespace

void BGMController::Construct() {
    _audioSource = Object()->Add<AudioSource>();
    Listen(MessengerName::MSG_SwitchMusic, &BGMController::OnSwitchMusic);
}

void BGMController::PlayMusic(const Text& trackId) {
    OnSwitchMusic(ProfileMgr::LocalSettings().MusicOn());
    // A fade still running would go on lowering the volume of the new track.
    StopRoutines();
    _audioSource->clip = UnitsAudioHelper::GetAudioClip(trackId);
    _audioSource->volume = UnitsAudioHelper::GetAudioVolume(trackId);
    _audioSource->loop = true;
    _audioSource->Play();
}

void BGMController::PlayInGameMusic() { PlayMusic(TrackFor(Photon::GameRoomMgr::Inst()->GameMode)); }

/// After a victory over a boss it has begun with his last words, and goes on.
void BGMController::PlayResultMusic(bool isWon) {
    const char* track = isWon ? VictoryMusic : DefeatMusic;
    if (_audioSource->IsPlaying() && _audioSource->clip == UnitsAudioHelper::GetAudioClip(track)) return;
    PlayMusic(track);
    // Has to follow PlayMusic, which switches looping on.
    _audioSource->loop = false;
}

void BGMController::DecreaseMainMenuVolume() {
    // Taken from the table's volume and not from the present one, so repeated calls don't add up:
    // 0.5 in the table gives 0.3 each time.
    _audioSource->volume = 0.6f * UnitsAudioHelper::GetAudioVolume(MainMenuMusic);
}

void BGMController::RecoverMainMenuVolume() {
    _audioSource->volume = UnitsAudioHelper::GetAudioVolume(MainMenuMusic);
}

void BGMController::FadeOut() {
    StopRoutines();
    StartRoutine(Fade());
}

Routine BGMController::Fade() {
    constexpr double FadeSeconds = 1.5;
    const double start = Time::SinceStart();
    const float volume = _audioSource->volume;
    // The start volume is kept in a local, as the source's own changes with each step: from 0.8 it
    // is at 0.4 after 0.75 seconds. The loop ends at zero but doesn't stop the track; the next
    // PlayMusic sets the volume again.
    while (_audioSource->volume > 0) {
        co_await NextFrame();
        _audioSource->volume =
            Lerp(volume, 0, static_cast<float>((Time::SinceStart() - start) / FadeSeconds));
    }
}
