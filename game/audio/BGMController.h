#pragma once

#include "engine/audio/AudioSource.h"
#include "game/common/MonoSingleton.h"

/// Plays the music: one track at a time, most of which repeat. The track also runs while the player has
/// switched music off, but silently.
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
    static constexpr const char* VictoryMusic = "VictoryMusic";
    static constexpr const char* DefeatMusic = "DefeatMusic";

    void PlayMusic(const engine::Text& trackId);
    void PlayMainMenuMusic() { PlayMusic(MainMenuMusic); }
    /// Plays the track for the kind of battle in the current room.
    void PlayInGameMusic();
    /// Plays a piece for the page with a battle's result, which ends and is not repeated.
    void PlayResultMusic(bool isWon);

    // Makes the menu's music quieter while the player chooses a battle.
    void DecreaseMainMenuVolume();
    void RecoverMainMenuVolume();
    /// Fades in real time, also while the game is paused.
    void FadeOut();
    void OnSwitchMusic(bool isOn) { _audioSource->mute = !isOn; }

protected:
    void Construct() override;

private:
    engine::Routine Fade();

    engine::Ref<engine::AudioSource> _audioSource;
};
