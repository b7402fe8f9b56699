/*
 * Flies missions against a server that runs within the same process. The constructors write the
 * player into the server's records and point the game to its port; Fight and FightOfficer then ask
 * for a match and leave the flying to Missions. Step drives both sides in turn.
 */
#include "tests/pilots/Versus.h"

#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonParams.h"
#include "game/common/DataAsset.h"
#include "game/common/Identifys.h"
#include "game/config/ExpDataMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/player/Players.h"

using namespace engine;

Versus::Versus(int level, int formerBattles)
    : Missions(level), _records(Files::PersistentFolder() + "/server"), _server(0, BattleLeaders(_records)) {
    OpenServer(Json::Object{{"BattleRecord", Json::Object{{"PVP1Count", formerBattles}}}});
}

Versus::Versus(GameMode event, int stage, bool isPrepared)
    : Missions(event, stage, isPrepared),
      _records(Files::PersistentFolder() + "/server"),
      _server(0, BattleLeaders(_records)) {
    OpenServer({});
}

/// Opens a server that knows the player, with these records.
void Versus::OpenServer(const Json& record) const {
    // The server is made with port 0, so the game has to be told the port it really has.
    DataAsset<PhotonParams>("PhotonParams").Port = _server.Port();
    Identifys::SetUserId("pilot");
    Players players(_records);
    Player& player = players.Open(Identifys::UserId().Str(), "pilots");
    // The given record comes last, so it wins where both have the same key.
    for (const Json* part : {&Belongings(), &record})
        for (const auto& [key, value] : part->Members()) player.Set(key, value);
    player.Set("id", 1);
    player.Set("Exp", ExpDataMgr::Inst()->GetMinExp(Level()));
    players.Save();
}

MissionReport Versus::Fight(GameMode mode, int victories) {
    Photon::PhotonHelper::NormalAutoMatch(mode, ActMode::None, victories);
    return Missions::Fight();
}

// The event must be an officer's, as the result of FindOfficer is used unchecked. To fight stage
// 3, stages 1 and 2 are recorded as won.
MissionReport Versus::FightOfficer(GameMode event, int stage) {
    constexpr int64_t Monday = 1'599'436'800'000;  // 2020-09-07
    ActivityModeProfile events;
    OfficerProfile& officer = *FindOfficer(events, event);
    officer.Begin(1, "2020-09-07");
    for (int won = 1; won < stage; ++won) officer.Temporary_RecordCompleteStage();
    // One minute into the first period, whose offset is in seconds.
    Time::Simulate(Monday + (officer.Rules().GetPeriod(1)->offset + 60) * 1000LL);
    OpenServer(Json::Object{{ActivityModeProfile::ProfileKey, WriteRecord(events)}});
    Photon::PhotonHelper::AutoMatch(event, ActMode::None, PlaneRecordMgr::Inst()->CurrentPlane(), stage);
    return Missions::Fight();
}

void Versus::Step() {
    Missions::Step();
    // Without this the server would not move on while the mission is flown.
    _server.Update();
}

Player Versus::Record() const { return {_records, Identifys::UserId().Str()}; }
