#pragma once

#include "engine/core/Text.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/PlaneCategory.h"
#include "game/config/TerrainName.h"

/// What a new room has to know of the player, as he is now, and of the battle.
class GameSetupParam {
public:
    explicit GameSetupParam(::GameMode gameMode = ::GameMode::Null);

    ::GameMode GameMode;
    ::ActMode ActMode = ::ActMode::None;
    ::TerrainName TerrainName = ::TerrainName::HL;
    int MissionID = 0;

    const engine::Text& Plane() const { return _plane; }
    /// Its category follows.
    void SetPlane(const engine::Text& planeCode);
    ::PlaneCategory PlaneCategory = ::PlaneCategory::C;
    engine::Text Cannon;
    engine::Text Missile;

    int Level;
    int Medal;
    engine::Text Avatar;
    engine::Text NickName;
    engine::Text PlayerTag;
    engine::Text UserId;
    // None outside of a team.
    engine::Text TeamName;
    engine::Text TeamAvatar;

    engine::Text CfgDataVersion;

private:
    engine::Text _plane;
};
