#pragma once

#include <unordered_map>

#include "game/audio/MyBaseAudioSource.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/common/MonoSingleton.h"

/// The player's commands for manoeuvres, and how these sound.
class FightOperateController : public MonoSingletonAC<FightOperateController> {
public:
    /// A new plane.
    void SetPlayer(engine::SceneObject* player);

    void Climbout(bool isHorizontalLeft);
    void BackRoll(bool isHorizontalLeft);
    void HoriRollLeft();
    void HoriRollRight();
    /// The first battle teaches them one by one.
    static bool IsAerobaticOpenInTutorial(AerobaticType type);

    void PlaySpecialMoveAudioClip(const engine::Text& clipID);
    void StopSpecialMoveAudioClip();

protected:
    void Construct() override;
    void Release() override;

private:
    void BrocastStartAerobaticMsg(AerobaticType aType, bool isHorizontalLeft);
    void OnPlayerDestroy() { StopSpecialMoveAudioClip(); }
    void OnManualPauseGame(bool isPaused);
    void OnGameOver();

    engine::Ref<engine::SceneObject> _player;
    std::unordered_map<engine::Text, int> _playSpecialClip;  // the last play of each
    std::vector<engine::Ref<MyBaseAudioSource>> _audioListBeforPause;
    bool _isGameOver = false;
};
