/*
 * Holds what battles share at their start: it copies the room's settings into fields for the
 * subclasses and announces the battle to the events collector. It also lets a boss speak.
 */
#include "game/battle/missions/BaseMissionController.h"

#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/tutorial/PageAdapter.h"
#include "game/ui/widgets/FadeControl.h"

using namespace engine;

void BaseMissionController::MissionStart() {
    FadeControl::Inst()->ToTransparent();
    const Photon::GameRoomMgr* room = Photon::GameRoomMgr::Inst();
    battleMgr = BattleManager::Inst();
    GameMode = room->GameMode;
    terrain = room->TerrainName;
    isFighting = true;
    fightStatus = FightStatusDataMgr::Inst();
    _missionID = room->MissionID;
    // This comes after the assignments above, since it passes on the mode, terrain and mission
    // just taken from the room.
    BattleEventsCollector::Inst()->StartBattle(GameMode, terrain, _missionID,
                                               PlaneRecordMgr::Inst()->CurrentPlane(), room->MapPosId);
}

Routine BaseMissionController::Talk(std::vector<DialogText> lines, FigureTextureEnum boss) {
    co_await Seconds(1);
    // Without lines no dialog opens, so callers may pass an empty list.
    if (lines.empty()) co_return;
    PageAdapter::ShowStoryDialogSmall(
        {{"dialogText", lines}, {"leftFigure", boss}, {"autoContinue", true}, {"allowSkip", false}});
}
