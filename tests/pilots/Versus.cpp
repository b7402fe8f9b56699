#include "tests/pilots/Versus.h"

#include "engine/system/Files.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonParams.h"
#include "game/common/DataAsset.h"
#include "game/common/Identifys.h"
#include "game/config/ExpDataMgr.h"
#include "localserver/Players.h"
#include "localserver/rooms/BattleLeaders.h"

using namespace engine;

Versus::Versus(int level, int formerBattles)
    : Missions(level), _records(Files::PersistentFolder() + "-server"), _server(0, BattleLeaders(_records)) {
    DataAsset<PhotonParams>("PhotonParams").Port = _server.Port();
    Identifys::SetUserId("pilot");
    WriteRecord(formerBattles);
}

void Versus::WriteRecord(int formerBattles) const {
    Players players(_records);
    Player& player = players.Open(Identifys::UserId().Str(), "pilots");
    for (const auto& [key, value] : Belongings().Members()) player.Set(key, value);
    player.Set("id", 1);
    player.Set("Exp", ExpDataMgr::Inst()->GetMinExp(Level()));
    player.Set("BattleRecord", Json::Object{{"PVP1Count", formerBattles}});
    players.Save();
}

MissionReport Versus::Fight(GameMode mode, int victories) {
    Photon::PhotonHelper::NormalAutoMatch(mode, ActMode::None, victories);
    return Missions::Fight();
}

void Versus::Step() {
    Missions::Step();
    _server.Update();
}
