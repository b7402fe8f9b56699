#pragma once

#include "engine/scene/SceneObject.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

/// A tool for work on battles: it starts one as soon as the player is in the hangar.
class BattleStart : public engine::Component {
public:
    GameMode mode = GameMode::Map_Duel;
    TerrainName terrain = TerrainName::HL;
    int level = 1;

    static void Open(GameMode mode, TerrainName terrain, int level);

    void Start() override { StartRoutine(Begin()); }

private:
    engine::Routine Begin();
};
