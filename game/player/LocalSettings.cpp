/*
 * Puts a choice of music or sound both into the member that answers queries and into the stored
 * preferences, under a key that begins with the user's id; only music is also broadcast.
 */
#include "game/player/LocalSettings.h"

#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void LocalSettings::SetMusicOn(bool isOn) {
    _musicOn = isOn;
    _prefs.SetBool("MusicOn", isOn);
    Messenger::Broadcast(MessengerName::MSG_SwitchMusic, isOn);
}

void LocalSettings::SetSoundOn(bool isOn) {
    _soundOn = isOn;
    _prefs.SetBool("SoundOn", isOn);
}

Text LocalSettings::MakeKey(std::string_view key) { return Identifys::UserId() + "_" + key; }
