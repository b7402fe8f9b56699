#include "game/audio/AudioSourceExtend.h"

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void AudioSourceExtend::OnCreated() {
    Messenger::AddListener(MessengerName::MSG_TurnInGameAudio, this, &AudioSourceExtend::TurnAudio);
}

void AudioSourceExtend::OnDestroyed() {
    Messenger::RemoveListener(MessengerName::MSG_TurnInGameAudio, this, &AudioSourceExtend::TurnAudio);
}

void AudioSourceExtend::TurnAudio(bool isOn) {
    if (ProfileMgr::LocalSettings().SoundOn()) Object()->Need<AudioSource>()->mute = !isOn;
}
