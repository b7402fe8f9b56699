/*
 * Stamps the map's refresh with the server's clock, not with the time of the request.
 */
#include "localserver/requests/MapRequests.h"

#include "engine/scene/Time.h"

using namespace engine;

void MapRequests::RefreshMap() { player->Set("MapStatus", "refreshTime", Time::UtcMilliseconds() / 1000); }
