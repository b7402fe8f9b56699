#pragma once

#include "localserver/Requests.h"

/// Requests about the map of enemy bases.
class MapRequests : public Requests {
public:
    void RefreshMap();
    /// Collects a base's resource. The game has done so already, and has drawn the next one. The present one
    /// began at `lastCollectTime`.
    void CollectResource(const engine::Text& posId, int matchLevel, double lastCollectTime,
                         const engine::Text& next);
    void ReceiveRndBonusPackage(const engine::Text& posId);
};
