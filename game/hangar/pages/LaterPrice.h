#pragma once

#include "game/store/pages/CostItem.h"

/// What a plane costs once the player meets its condition. It is hidden for planes that are never sold.
class LaterPrice : public CostItem {
public:
    void Show(const engine::Text& planeCode);
};
