#pragma once

#include "engine/audio/AudioSource.h"
#include "game/common/MonoSingleton.h"

/// Plays the music: one track at a time, which repeats. The track also runs while the player has switched
/// music off, but silently.
class BGMController : public MonoSingleton<BGMController> {
public:
    // Ids of the tracks.
    static constexpr const char* MainMenuMusic = "MainMenuMusic";
    static constexpr const char* InGameMusic = "InGameMusic";
    static constexpr const char* InGameMusic_1v1 = "InGameMusic_1v1";
    static constexpr const char* InGameMusic_2v2 = "InGameMusic_2v2";
    static constexpr const char* InGameMusic_boss = "InGameMusic_boss";
    static constexpr const char* InGameMusic_dare = "InGameMusic_dare";
    static constexpr const char* InGameMusic_endless = "InGameMusic_endless";

    void PlayMusic(const engine::Text& trackId);
    void PlayMainMenuMusic() { PlayMusic(MainMenuMusic); }
    /// Plays the track for the kind of battle in the current room.
    void PlayInGameMusic();

    // Makes the menu's music quieter while the player chooses a battle.
    void DecreaseMainMenuVolume();
    void RecoverMainMenuVolume();
    /// Fades in real time, also while the game is paused.
    void FadeOut();
    void OnSwitchMusic(bool isOn) { _audioSource->mute = !isOn; }

protected:
    void Construct() override;
    void Release() override;

private:
    engine::Routine Fade();

    engine::Ref<engine::AudioSource> _audioSource;
};
