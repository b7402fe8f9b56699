/*
 * Arranges the child clouds by the table for the room's terrain and keeps the colour that
 * CloudController reads. If the table has no entry, children and colour stay as they were.
 */
#include "game/battle/scenery/CloudManager.h"

#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/scenery/TerrainCloudDataMgr.h"

using namespace engine;

void CloudManager::OnCreated() {
    const CloudData* clouds =
        TerrainCloudDataMgr::Inst()->GetCloudData(Photon::GameRoomMgr::Inst()->TerrainName);
    if (!clouds) return;
    CloudColor = clouds->Color;
    // The shorter list decides: with five positions and four scales, four clouds are placed and
    // the fifth child is hidden.
    const size_t count = std::min(clouds->Positions.size(), clouds->Scales.size());
    size_t place = 0;
    for (const auto& cloud : Object()->Children()) {
        cloud->SetActive(place < count);
        if (place < count) {
            cloud->SetLocalPosition(clouds->Positions[place]);
            cloud->SetLocalScale(clouds->Scales[place]);
        }
        ++place;
    }
}
