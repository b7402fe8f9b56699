#pragma once

#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"

/// Tuning of battles' looks and timings, of the base map and of the world chat. gameEtc.xml
/// changes what is written here. Times are in seconds.
class GameEtcCfgMgr : public DataMgrSingleton<GameEtcCfgMgr> {
public:
    // Anti-aircraft guns fire at planes nearby, for the eye only.
    bool DisplayFakeBullet = true;
    int FakeBulletCnt = 50;  // at once, of all guns
    int FakeBulletSpeed = 1000;
    float FakeBulletMinItv = 0.2f;  // between two shots of a gun
    float FakeBulletMaxItv = 0.5f;
    int FakeBulletRandomArea = 500;  // how far beside its target a gun may aim
    int FakeBulletRange = 6000;

    // How a battle begins, and how its waves follow one another.
    float ShowGameModeDelay = 3;
    float FirstWaveWaitTime = 2;
    float WaveFixedWaitTime = 0.75f;
    float WaveStartDelayTime = 2;

    // Labels in battle.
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
    /// The near plane of the camera that films the player's entry.
    float EnterAnimCameraNCP = 2;

    // How deep the sky hangs, by scene.
    int SkyOffset_HD = 150;
    int SkyOffset_HL = 150;
    int SkyOffset_HM = 200;
    int SkyOffset_HY = 100;
    int SkyOffset_HG = 100;
    int SkyOffset_XS = 150;
    int SkyOffset_DXG = 100;
    int SkyOffset = 300;  // all others

    // The base map: how often it is asked for, and with how much a base calls for its collection.
    int RefreshMapInterval = 900;
    int PromptCollectGoldVal = 10;
    int PromptCollectChipVal = 2;
    int PromptCollectOtherVal = 1;

    /// Between two messages of a player to the world chat.
    float GlobalChatInterval = 4;
    int GlobalChatMaxCount = 300;

    float WWWTimeOut = 60;
    /// How far the clocks where the server stands are ahead of UTC.
    int ServerTimezoneOffsetSeconds = 28800;
    int AutoPopADLevel = 3;
    bool UploadAPKInfo = false;
    bool DisconnectInBattle = true;

    // The main menu hints at a questionnaire from this level on.
    bool QuestionnaireVisible = false;
    int QuestionnaireLevel = 5;
    engine::Text QuestionnaireUrl = "";

protected:
    void LoadConfig() override;
};
