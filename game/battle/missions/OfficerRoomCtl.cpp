/*
 * Follows a battle whose waves are run by the room. Each info update renews the score text and, if
 * the wave has changed during the fight, announces it. MissionStart provides a text for the time
 * before the first update, and the arrival of a boss plane starts the officer's talk.
 */
#include "game/battle/missions/OfficerRoomCtl.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/OfficerTalk.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitManager.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/config/GameModeHelper.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

void OfficerRoomCtl::OnCreated() {
    BaseOnlineMissileController::OnCreated();
    Listen(MessengerName::MSG_AIUnitInit, &OfficerRoomCtl::AIUnitInit);
}

void OfficerRoomCtl::MissionStart() {
    const auto* room = Photon::GameRoomMgr::Inst();
    const auto* stage = GameModeHelper::GetOfficerStage(room->GameMode, room->MissionID);
    // A stage that isn't found is shown as 1/1.
    ScoreText = Format("1/{0}", stage ? stage->MaxWave() : 1);
    BaseOnlineMissileController::MissionStart();
}

void OfficerRoomCtl::UpdateBattlefieldInfo(const Info& info) {
    const int wave = FindOr(info, CloudMsgKey::curWave, 0), maxWave = FindOr(info, CloudMsgKey::maxWave, 1);
    // A missing wave reads as 0 and is shown as 1, and wave 5 of 4 as 4/4. The inner max keeps the
    // upper bound from dropping below 1, for which std::clamp is undefined.
    ScoreText = Format("{0}/{1}", std::clamp(wave, 1, std::max(maxWave, 1)), maxWave);
    ShowScore();
    // The exchange stores the new wave and yields the old one, so a repeated update announces
    // nothing. Before the fight it isn't reached, and the wave is still announced by the first
    // update afterwards.
    if (isFighting && std::exchange(currentWave, wave) != wave) AnnounceWave(wave >= maxWave);
}

void OfficerRoomCtl::AnnounceWave(bool isLast) const {
    if (!isLast) return BattlefieldMsgNotifier::Inst()->ShowWaveInfo(currentWave, 0);
    const Text officer = LocalizeUtils::GetGameModeName(GameMode);
    BattlefieldMsgNotifier::Inst()->ShowGameInfoUseGameModeRes(
        LanguageManager::GetValue("Wave", currentWave), LanguageManager::GetValue("BossComing", officer), 0);
}

void OfficerRoomCtl::AIUnitInit(UnitManager* unit) {
    if (unit->SpecificType != SpecificType::BossPlanes) return;
    const OfficerTalk talk(GameMode, MissionID());
    StartRoutine(Talk(talk.lines, talk.figure));
}
