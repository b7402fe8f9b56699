/*
 * Runs a battle of the Blue side against waves of Red units. OnPrepared sets the counters back,
 * OnFight waits until the sky is empty and a pause is over, and SendWave turns the next entry of
 * the stage's list into units. _wave is shared by all of this: it is the number of waves sent and
 * also the index of the next one. SendWave and IsBeaten compare it with MaxWave to recognise the
 * last wave.
 */
#include "localserver/battle/rooms/OfficerBattle.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "game/battle/net/CloudMsgKey.h"

using namespace engine;
using Photon::RoomPropertyKey;

namespace {

constexpr float Pause = 4;  // seconds before each wave

// Runs while the members are being initialised, because _stage is a reference and must be bound to
// a real stage there. The exception keeps a battle without a stage from coming into being.
const OfficerMissionLevelData& Require(const OfficerMissionLevelData* stage) {
    if (!stage || !stage->IsForTwo()) throw Error("the officer has no such stage for two");
    return *stage;
}

}  // namespace

OfficerBattle::OfficerBattle(IBattleRoom& room, std::string playersFolder)
    : BattleLeader(room, std::move(playersFolder)),
      _stage(Require(GameModeHelper::GetOfficerStage(Mode(), Property(RoomPropertyKey::MissionID, 0)))) {}

void OfficerBattle::CheckEntry(const Fighter& fighter, const Players&) const {
    if (fighter.MissionId != _stage.level)
        throw Error(Format("the player fights stage {0} next, and not {1}", fighter.MissionId, _stage.level));
}

void OfficerBattle::OnPrepared() {
    _wave = 0;
    _pause = Pause;
}

void OfficerBattle::OnFight(float seconds) {
    // The pause runs only while no enemy lives, so each wave comes at least 4 seconds after the
    // last unit of the one before has gone.
    if (CountEnemies() > 0 || _wave == _stage.MaxWave()) return;
    _pause -= seconds;
    if (_pause > 0) return;
    _pause = Pause;
    // The index is raised before SendWave runs, and SendWave depends on that. With three waves,
    // waveList[2] is sent while _wave is already 3, which brings the boss. MaxWave must not exceed
    // the length of waveList.
    SendWave(_stage.waveList[_wave++]);
    TellInfo();
}

int OfficerBattle::CountEnemies() const {
    return CountLiving(PhotonUnitType::NPCPlane, Camp::Red) +
           CountLiving(PhotonUnitType::BossPlane, Camp::Red);
}

void OfficerBattle::SendWave(const AiWave& wave) {
    for (const AiWaveUnit& unit : wave.unitList)
        for (int i = 0; i < unit.amount; ++i)
            SendEnemy(PhotonUnitType::NPCPlane, SpecificType::Planes, unit.level);
    if (_wave == _stage.MaxWave())
        SendEnemy(PhotonUnitType::BossPlane, SpecificType::BossPlanes, _stage.bossID);
}

void OfficerBattle::SendEnemy(PhotonUnitType kind, SpecificType type, int grade) {
    Send(kind, type, grade, Camp::Red, Places().Away(Units().PlacesOf(Camp::Blue)));
}

bool OfficerBattle::IsBeaten(Camp camp) const {
    // Between waves no enemy lives either, so the count alone would end the battle during the
    // first pause. All waves must have been sent as well.
    return camp == Camp::Red ? _wave == _stage.MaxWave() && CountEnemies() == 0
                             : BattleLeader::IsBeaten(camp);
}

// There is no draw: whatever ends the battle before Red is beaten counts as lost.
void OfficerBattle::CompleteScore(ClosingScore& score) const { score.Win = IsBeaten(Camp::Red) ? 1 : -1; }

void OfficerBattle::Describe(Info& info) const {
    info[CloudMsgKey::curWave] = _wave;
    info[CloudMsgKey::maxWave] = _stage.MaxWave();
}
