#pragma once

#include "engine/core/Text.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/PlaneCategory.h"
#include "game/config/TerrainName.h"

/// What a new room has to know of the battle, and of the player as he is now.
class GameSetupParam {
public:
    explicit GameSetupParam(::GameMode gameMode = ::GameMode::Null);

    ::GameMode GameMode;
    ::ActMode ActMode = ::ActMode::None;
    ::TerrainName TerrainName = ::TerrainName::HL;
    int MissionID = 0;

    const engine::Text& Plane() const { return _plane; }
    /// Sets the plane, and its category with it.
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
    // These are absent for a player who is in no team.
    engine::Text TeamName;
    engine::Text TeamAvatar;

    engine::Text CfgDataVersion;

private:
    engine::Text _plane;
};
