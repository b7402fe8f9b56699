#pragma once

#include "localserver/requests/Requests.h"

/// The map of enemy bases.
class MapRequests : public Requests {
public:
    void RefreshMap();
    /// The game has taken what the base had, and drawn what it makes next. When that began follows from it.
    void CollectResource(const engine::Text& posId, int matchLevel, double lastCollectTime,
                         const engine::Text& next);
    void ReceiveRndBonusPackage(const engine::Text& posId);
};
