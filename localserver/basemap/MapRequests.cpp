/*
 * Hands each request to a WorldMap made just for it, which checks, changes and saves the map.
 */
#include "localserver/basemap/MapRequests.h"

#include "game/common/DataUtil.h"
#include "localserver/basemap/WorldMap.h"

using namespace engine;

void MapRequests::RefreshMap() { WorldMap(*this).Renew(); }

void MapRequests::CollectResource(const Text& posId, int matchLevel, double lastCollectTime,
                                  const Text& next) {
    // Level and start time are taken from the stored base, not from the game.
    WorldMap(*this).Collect(posId, DataUtil::ParseCostType(next));
}

void MapRequests::ReceiveRndBonusPackage(const Text& posId) { WorldMap(*this).PickUpPackage(posId); }
