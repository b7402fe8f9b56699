#include "game/audio/AudioSourceExtend.h"

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "game/common/Messenger.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

void AudioSourceExtend::OnCreated() {
    Messenger::AddListener("TurnInGameAudio", this, &AudioSourceExtend::TurnAudio);
}

void AudioSourceExtend::OnDestroyed() {
    Messenger::RemoveListener("TurnInGameAudio", this, &AudioSourceExtend::TurnAudio);
}

void AudioSourceExtend::TurnAudio(bool isOn) {
    if (ProfileMgr::LocalSettings().SoundOn()) Object()->Need<AudioSource>()->mute = !isOn;
}
