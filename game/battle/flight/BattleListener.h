#pragma once

#include "engine/audio/AudioSource.h"

/// Hears the battle from where it is seen, whichever camera shows it.
class BattleListener : public engine::AudioListener {
public:
    void LateUpdate() override;
};
