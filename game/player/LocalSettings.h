#pragma once

#include "game/player/PlayerRecord.h"
#include "game/player/PrefsWithKeyWrapper.h"

/// Whether the player wants music and sounds. By default he does.
class LocalSettings : public PlayerRecord<LocalSettings> {
public:
    bool MusicOn() const { return _musicOn; }
    /// Switches music on or off, and broadcasts "SwitchMusic".
    void SetMusicOn(bool isOn);
    bool SoundOn() const { return _soundOn; }
    void SetSoundOn(bool isOn);

private:
    static engine::Text MakeKey(std::string_view key);

    PrefsWithKeyWrapper _prefs{MakeKey};
    bool _musicOn = _prefs.GetBool("MusicOn", true);
    bool _soundOn = _prefs.GetBool("SoundOn", true);
};
