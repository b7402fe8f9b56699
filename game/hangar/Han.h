#pragma once

#include "game/common/MonoSingleton.h"

/// The planes in the hangar. None are shown yet.
class Han : public MonoSingleton<Han> {
public:
    void FocusPlane(const engine::Text& planeCode) {}

protected:
    void Construct() override {}
    void Release() override {}
};
