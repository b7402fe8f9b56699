/*
 * Turns each command into a start message and a sound, and keeps the play ids so that the sounds
 * can be stopped or paused. PlayerAerobaticControl hears the message and decides whether the
 * manoeuvre begins. A pause remembers the sources it halts, and its end resumes just these, unless
 * the game is over. SetPlayer names the plane that the sounds are played for, so it belongs before
 * the first command.
 */
#include "game/battle/flight/aerobatics/FightOperateController.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void FightOperateController::Construct() {
    Listen(MessengerName::MSG_PlayerDestroy, &FightOperateController::OnPlayerDestroy);
    Listen(MessengerName::MSG_ManualPauseGame, &FightOperateController::OnManualPauseGame);
    Listen(MessengerName::MSG_GameOver, &FightOperateController::OnGameOver);
}

void FightOperateController::SetPlayer(SceneObject* player) {
    _player = player;
    // Forgets the old sounds without stopping them; OnPlayerDestroy is what stops them.
    _playSpecialClip.clear();
    _isGameOver = false;
}

void FightOperateController::Climbout(bool isHorizontalLeft) {
    BrocastStartAerobaticMsg(AerobaticType::Climbout, isHorizontalLeft);
    PlaySpecialMoveAudioClip("SpecialMove_Climbout");
}

void FightOperateController::BackRoll(bool isHorizontalLeft) {
    BrocastStartAerobaticMsg(AerobaticType::FlipFlop, isHorizontalLeft);
    // AerobaticFlipFlop starts the second sound itself, when the figure is over.
    PlaySpecialMoveAudioClip("SpecialMove_BackRoll1");
}

void FightOperateController::HoriRollLeft() {
    BrocastStartAerobaticMsg(AerobaticType::RollLeft, true);
    PlaySpecialMoveAudioClip("SpecialMove_HoriRoll");
}

void FightOperateController::HoriRollRight() {
    BrocastStartAerobaticMsg(AerobaticType::RollRight, false);
    PlaySpecialMoveAudioClip("SpecialMove_HoriRoll");
}

void FightOperateController::BrocastStartAerobaticMsg(AerobaticType aType, bool isHorizontalLeft) {
    Messenger::Broadcast(MessengerName::MSG_StartAerobatic, aType, isHorizontalLeft);
}

bool FightOperateController::IsAerobaticOpenInTutorial(AerobaticType type) {
    return TutorialController::IsAerobaticOpen(type);
}

void FightOperateController::PlaySpecialMoveAudioClip(const Text& clipID) {
    // Playing a clip again replaces its id, so a stop or a pause reaches just the latest playing.
    _playSpecialClip[clipID] = UnitsAudioHelper::PlayClip(clipID, _player);
}

void FightOperateController::StopSpecialMoveAudioClip() {
    for (const auto& [clip, playId] : _playSpecialClip) UnitsAudioHelper::StopClip(playId);
    _playSpecialClip.clear();
}

void FightOperateController::OnManualPauseGame(bool isPaused) {
    if (isPaused) {
        std::vector<int> playIds;
        for (const auto& [clip, playId] : _playSpecialClip) playIds.push_back(playId);
        for (MyBaseAudioSource* source : UnitsAudioHelper::GetAudioSourceList(playIds)) {
            // Stays out of the list too, so the end of the pause does not touch it.
            if (!source || !source->IsActive()) continue;
            source->audioSource->Pause();
            _audioListBeforPause.push_back(source);
        }
    } else {
        for (const auto& source : _audioListBeforPause)
            if (source && !_isGameOver) source->audioSource->Resume();
        _audioListBeforPause.clear();
    }
}

void FightOperateController::OnGameOver() {
    // If the game ends during a pause, lifting the pause does not bring the sounds back.
    _audioListBeforPause.clear();
    _isGameOver = true;
}
