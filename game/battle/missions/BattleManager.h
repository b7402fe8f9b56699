#pragma once

#include "game/common/MonoSingleton.h"

/// There is one while a battle's scene is loaded.
class BattleManager : public MonoSingleton<BattleManager> {
public:
    /// The battle is over and its result can be shown.
    bool OverPageReady = false;

protected:
    void Construct() override {}
    void Release() override {}
};
