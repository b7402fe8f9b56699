/*
 * Runs a battle from loading to the result page. Start launches StartBattle, which waits for the
 * battlefield and then adds a controller by mode. The end comes in through CalcGameResult_Local or
 * CalcGameResult_Online: both hand the reckoned result to FightStatusDataMgr by way of Analyse and
 * then call GameOver, which closes the battle down once. _isFinished guards that closing, and
 * _isRequested guards the message to the server.
 */
#include "game/battle/missions/BattleManager.h"

#include "engine/audio/AudioSource.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/audio/BGMController.h"
#include "game/battle/combat/PoolManager.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/missions/GameCtl_DrGhost.h"
#include "game/battle/missions/MapCtl_AirRaid.h"
#include "game/battle/missions/MapCtl_Blitz.h"
#include "game/battle/missions/MapCtl_Boss.h"
#include "game/battle/missions/MapCtl_Duel.h"
#include "game/battle/missions/MapCtl_Pilotless.h"
#include "game/battle/missions/MapCtl_Spy.h"
#include "game/battle/missions/MapCtl_Survival.h"
#include "game/battle/missions/MapCtl_Sweep.h"
#include "game/battle/missions/OfficerMissionCtl.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/LevelLoader.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/battle/units/UnitManager.h"
#include "game/common/Constant.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/config/GameModeHelper.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/FadeControl.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace {

/// The player's data in the room; none when he has not come to fight.
PlayerGameData* MyGameData() {
    const auto* field = Photon::BattlefieldMgr::Exist() ? Photon::BattlefieldMgr::Inst() : nullptr;
    if (!field || !field->Player) return nullptr;
    return Photon::GameRoomMgr::Inst()->GetPlayerGameData(field->Player->ActorNr);
}

}  // namespace

void BattleManager::Release() {
    if (PoolManager::Exist()) PoolManager::Inst()->UnspawnObjectPoolWhenLeaveBattlefield();
}

Routine BattleManager::StartBattle() {
    // Read before the wait, so the controller follows the mode that the room had when this routine
    // began.
    const GameMode mode = Photon::GameRoomMgr::Inst()->GameMode;
    co_await Until([] { return LevelLoader::Exist() && LevelLoader::Inst()->FinishLoadBattlefield(); });
    if (mode == GameMode::DrGhost) ProfileMgr::GM_DrGhostProfile().RecordAttack();
    AddController(mode);
    _isFinished = false;
    _isRequested = false;
    FlightAcceleration::setNeutralVector();
    FightStatusDataMgr::Inst()->StartBattle();
}

/// Battles in rooms with others get their controller from the battlefield.
void BattleManager::AddController(GameMode mode) {
    if (Photon::GameRoomMgr::Inst()->IsOnlineGame()) return SetEnabled(false);
    switch (mode) {
        case GameMode::Map_Defence:
            return void(Object()->Add<MapCtl_Defence>());
        case GameMode::Map_Duel:
            return void(Object()->Add<MapCtl_Duel>());
        case GameMode::Map_Survival:
            return void(Object()->Add<MapCtl_Survival>());
        case GameMode::Map_Blitz:
            return void(Object()->Add<MapCtl_Blitz>());
        case GameMode::Map_Spy:
            return void(Object()->Add<MapCtl_Spy>());
        case GameMode::Map_Sweep:
            return void(Object()->Add<MapCtl_Sweep>());
        case GameMode::Map_Pilotless:
            return void(Object()->Add<MapCtl_Pilotless>());
        case GameMode::Map_AirRaid:
            return void(Object()->Add<MapCtl_AirRaid>());
        case GameMode::Map_Boss:
            return void(Object()->Add<MapCtl_Boss>());
        case GameMode::DrGhost:
            return void(Object()->Add<GameCtl_DrGhost>());
        case GameMode::ColSato:
            return void(Object()->Add<GameCtl_ColSato_Backup>());
        case GameMode::LtGenVictor:
            return void(Object()->Add<GameCtl_LtGenVictor_Backup>());
        case GameMode::TUTORIAL:
            return void(Object()->Add<TutorialController>());
        // A mode without a controller here is treated like an online room. StartBattle still runs
        // its remaining steps, as nothing in it waits after this call.
        default:
            SetEnabled(false);
    }
}

void BattleManager::CalcGameResult_Local() {
    _battleStatus = BattleEventsCollector::Inst()->CollectEvents();
    // CalcResult takes _battleStatus by reference and may write a captured base's resource into
    // it, so the status is sent after this step and not before. If the reckoning throws, the
    // battle still ends.
    Analyse([this] { return BattleResultCalcSimulator::CalcResult(_battleStatus); });
    DoPostGameResult();
    GameOver();
}

void BattleManager::CalcGameResult_Online(const Text& battleStatusJsonContent) {
    // Parsing happens inside the lambda, so an error in the received text is caught along with
    // errors of the reckoning.
    Analyse([&] {
        return BattleResultCalcSimulator::HandlePhotonRequest(DataUtil::ParseRecord(battleStatusJsonContent));
    });
    // The next battle may begin before the hangar asks for the profile.
    if (PlayerGameData* me = MyGameData()) me->Medal += FightStatusDataMgr::Inst()->RewardMedal;
    // A win counts towards the day's number when it paid gold; 0 and -1 leave the number as it is.
    // This has to follow Analyse, which hands the result to FightStatusDataMgr.
    if (FightStatusDataMgr::Inst()->VictoryGold > 0) ++ProfileMgr::BattleRecordProfile().DailyWinPvpCnt;
    SGData::Put(Constant::Mark_WaitServerResponse, true, SGData::DataScope::Game);
    GameOver();
}

/// Catches errors of the sum: they must not keep the battle from ending.
void BattleManager::Analyse(const std::function<Json()>& reckon) {
    Contain([&] { FightStatusDataMgr::Inst()->AnalyseGameResult(reckon()); }, this);
}

void BattleManager::GameOver() {
    // After ManualFinish or an earlier end nothing below runs, so the result page is not opened.
    if (_isFinished) return;
    const auto* room = Photon::GameRoomMgr::Inst();
    // A PVP battle with ActMode::None keeps its connection here; other battles set the mark and
    // disconnect.
    if (!GameModeHelper::IsPVPMode(room->GameMode) || room->ActMode() != ActMode::None) {
        SGData::Put(Constant::Mark_DirectEnterMapUI, true, SGData::DataScope::Game);
        Photon::RoomClient::Inst()->Disconnect();
    }
    if (FightTimeMgr::Exist()) FightTimeMgr::Inst()->StopTiming();
    // Sent while _isFinished is still false; Finish sets it right after.
    Messenger::Broadcast(MessengerName::MSG_GameOver);
    Finish();
    HideBattlePages();
    FadeControl::Inst()->SetToTransparent();
    StopAllLoopAudio();
    BGMController::Inst()->FadeOut();
    Messenger::Broadcast(MessengerName::MSG_TurnInGameAudio, false);
    FightFinishPageController::Inst()->GameOver();
}

void BattleManager::Finish() {
    // exchange answers the old value, so the consumed weapons are taken on the first call and
    // later calls do nothing, whether they come from ManualFinish or GameOver.
    if (!std::exchange(_isFinished, true)) WeaponRecordHelper::TakeConsumed();
}

void BattleManager::HideBattlePages() {
    for (const char* page : {"HUDPage", "PopPage_PausePage", "PopPage_ControlPage", "PopPage_CalibratePage",
                             "PopPage_ScorePage", "ReconnectPage", "DisconnectPage"})
        PageMgr::Hide(page);
}

void BattleManager::StopAllLoopAudio() {
    // Sources on an object with a BGMController are left alone, because GameOver has that
    // controller fade out instead.
    for (AudioSource* source : Scenes::FindAll<AudioSource>())
        if (source->loop && !source->Object()->Get<BGMController>()) {
            source->loop = false;
            source->Stop();
        }
}

void BattleManager::DoPostGameResult() {
    if (Photon::GameRoomMgr::Inst()->IsOnlineGame() || _isRequested) return;
    // Set before the null check, so a call uses up the one request even when no status was
    // collected.
    _isRequested = true;
    if (!_battleStatus.IsNull()) Client::RequestWithoutMask("CalcBattleResult", {_battleStatus});
}

bool BattleManager::IsFlagTarget(const UnitManager* unit) {
    if (!unit) return false;
    const GameMode mode = Photon::GameRoomMgr::Inst()->GameMode;
    // In CLG_BB the kind of unit decides, whatever its UnitFlag. In other modes the mission must
    // use marks and the unit must carry flag 1; a mode without MissionFacts has no targets.
    if (mode == GameMode::CLG_BB) return unit->SpecificType == SpecificType::BalloonBomb;
    const MissionFacts* mission = MissionFacts::Find(mode);
    return mission && mission->hasMarks && unit->UnitFlag == 1;
}
