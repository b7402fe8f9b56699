#pragma once

#include "engine/audio/AudioSource.h"
#include "game/common/MonoSingleton.h"

/// The music: one track at a time, which repeats. It runs on silently while the player has it switched off.
class BGMController : public MonoSingleton<BGMController> {
public:
    // Sound ids.
    static constexpr const char* MainMenuMusic = "MainMenuMusic";
    static constexpr const char* InGameMusic = "InGameMusic";
    static constexpr const char* InGameMusic_1v1 = "InGameMusic_1v1";
    static constexpr const char* InGameMusic_2v2 = "InGameMusic_2v2";
    static constexpr const char* InGameMusic_boss = "InGameMusic_boss";
    static constexpr const char* InGameMusic_dare = "InGameMusic_dare";
    static constexpr const char* InGameMusic_endless = "InGameMusic_endless";

    void PlayMusic(const engine::Text& trackId);
    void PlayMainMenuMusic() { PlayMusic(MainMenuMusic); }
    /// What suits the battle in the current room.
    void PlayInGameMusic();

    // While the player chooses a battle, the menu's music steps back.
    void DecreaseMainMenuVolume();
    void RecoverMainMenuVolume();
    /// In real time, also while the game is paused.
    void FadeOut();
    void OnSwitchMusic(bool isOn) { _audioSource->mute = !isOn; }

protected:
    void Construct() override;
    void Release() override;

private:
    engine::Routine Fade();

    engine::Ref<engine::AudioSource> _audioSource;
};
