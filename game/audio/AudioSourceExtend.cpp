/*
 * Mutes or unmutes the object's AudioSource when the in-game audio message arrives; while the
 * player has sounds switched off, the message leaves the mute flag as it is.
 */
#include "game/audio/AudioSourceExtend.h"

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void AudioSourceExtend::OnCreated() {
    Listen(MessengerName::MSG_TurnInGameAudio, &AudioSourceExtend::TurnAudio);
}

void AudioSourceExtend::TurnAudio(bool isOn) {
    if (ProfileMgr::LocalSettings().SoundOn()) Object()->Need<AudioSource>()->mute = !isOn;
}
