#include "game/battle/net/PlayerAgent.h"

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/RoomClient.h"
#include "game/common/Extensions.h"

using namespace engine;

void PlayerAgent::UpdateUnitData(const RoomTable& data) {
    PlaneAgent::UpdateUnitData(data);
    if (data.contains(CloudMsgKey::gameData))
        _playerGameData = Extensions::Get<Ref<PlayerGameData>>(data, CloudMsgKey::gameData);
    Score = Extensions::TryGet(UnitData, CloudMsgKey::score, 0);
}
