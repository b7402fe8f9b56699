#pragma once

#include <unordered_map>

#include "game/audio/MyBaseAudioSource.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/common/MonoSingleton.h"

/// Takes the player's commands for manoeuvres, and plays their sounds.
class FightOperateController : public MonoSingletonAC<FightOperateController> {
public:
    /// Takes over a new plane of the player.
    void SetPlayer(engine::SceneObject* player);

    void Climbout(bool isHorizontalLeft);
    void BackRoll(bool isHorizontalLeft);
    void HoriRollLeft();
    void HoriRollRight();
    /// Whether the tutorial has already taught this manoeuvre.
    static bool IsAerobaticOpenInTutorial(AerobaticType type);

    void PlaySpecialMoveAudioClip(const engine::Text& clipID);
    void StopSpecialMoveAudioClip();

protected:
    void Construct() override;

private:
    void BrocastStartAerobaticMsg(AerobaticType aType, bool isHorizontalLeft);
    void OnPlayerDestroy() { StopSpecialMoveAudioClip(); }
    void OnManualPauseGame(bool isPaused);
    void OnGameOver();

    engine::Ref<engine::SceneObject> _player;
    std::unordered_map<engine::Text, int> _playSpecialClip;  // each sound's last playing
    std::vector<engine::Ref<MyBaseAudioSource>> _audioListBeforPause;
    bool _isGameOver = false;
};
