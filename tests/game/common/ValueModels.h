/*
 * A record with one member for each of many types, which ValuesTest writes to text, fills from
 * text and merges.
 */
#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/maths/Quaternion.h"
#include "game/common/Cost.h"

/// A record in the form that the server sends.
class GunRecord : public engine::Shared {
public:
    int level = 0;
    float heat = 0;
    bool isOwned = false;
    engine::Text name;
    engine::Vector3 mount;
    engine::Quaternion turn;
    CostType price = CostType::none;
    std::vector<int> hits;
    engine::OrderedMap<engine::Text, float> bonus;

    int Secret() const { return _secret; }

private:
    // Stays out of the text, and keeps its 1 even when a text names it.
    int _secret = 1;
};
