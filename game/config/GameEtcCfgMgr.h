#pragma once

#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"

/// Values that tune the looks and timings of battles, the world map and the world chat. gameEtc.xml can
/// change the defaults here. Times are in seconds.
class GameEtcCfgMgr : public DataMgrSingleton<GameEtcCfgMgr> {
public:
    // Shots of anti-aircraft guns that can't hit anything, and are only there to be seen.
    bool DisplayFakeBullet = true;
    int FakeBulletCnt = 50;  // the most at one time, of all guns together
    int FakeBulletSpeed = 1000;
    float FakeBulletMinItv = 0.2f;  // between two such shots of a gun
    float FakeBulletMaxItv = 0.5f;
    int FakeBulletRandomArea = 500;  // how far beside its target such a shot may go
    int FakeBulletRange = 6000;

    // The times at the beginning of a battle, and between its waves.
    float ShowGameModeDelay = 3;
    float FirstWaveWaitTime = 2;
    float WaveFixedWaitTime = 0.75f;
    float WaveStartDelayTime = 2;

    // How long texts appear, stay and fade in a battle.
    float TimeInfoFadein = 0.4f;
    float TimeInfoFadeout = 0.25f;
    float TimeInfoSustain = 1.25f;
    float TimeRewardFadein = 0.15f;
    float TimeRewardFadeout = 0.15f;
    float TimeRewardSustain = 1;
    float TimeTaskFadein = 0.25f;
    float TimeTaskFadeout = 0.25f;
    float TimeTaskSustain = 5;

    float M2mTriggerSqrDis = 400;
    /// The near plane of the camera that shows the player's entrance.
    float EnterAnimCameraNCP = 2;

    // How often the game asks the server for changes of the world map, and how full a base is when it asks to
    // be collected.
    int RefreshMapInterval = 900;
    int PromptCollectGoldVal = 10;
    int PromptCollectChipVal = 2;
    int PromptCollectOtherVal = 1;

    /// The least time between two messages of a player to the world chat.
    float GlobalChatInterval = 4;
    int GlobalChatMaxCount = 300;

    float WWWTimeOut = 60;
    /// By how much local time at the server is ahead of UTC.
    int ServerTimezoneOffsetSeconds = 28800;
    int AutoPopADLevel = 3;
    bool UploadAPKInfo = false;
    bool DisconnectInBattle = true;

    // A questionnaire, which the main menu offers from this level on.
    bool QuestionnaireVisible = false;
    int QuestionnaireLevel = 5;
    engine::Text QuestionnaireUrl = "";

protected:
    void LoadConfig() override;
};
