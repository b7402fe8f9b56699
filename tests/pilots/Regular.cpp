#include "tests/pilots/Regular.h"

#include "engine/system/Files.h"
#include "game/battle/net/PhotonParams.h"
#include "game/common/DataAsset.h"
#include "localserver/battle/rooms/BattleLeaders.h"

using namespace engine;

Regular::Regular(int evening, const DateTime& firstDay)
    : Newcomer(Beginning::Hangar, evening * 24 * 60.0, firstDay),
      _rooms(0, BattleLeaders(Files::PersistentFolder() + "/players")) {
    DataAsset<PhotonParams>("PhotonParams").Port = _rooms.Port();
}

void Regular::AwaitOthers() {
    _rooms.Update();
    Newcomer::AwaitOthers();
}
