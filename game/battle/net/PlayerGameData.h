#pragma once

#include "engine/core/Text.h"
#include "game/battle/net/UnitGameData.h"

/// What the room and the other players know of a player.
class PlayerGameData : public Photon::UnitGameData {
public:
    uint8_t IsAgreeStart = 0;
    uint8_t IsAllLoaded = 0;
    int Medal = 0;
    int Level = 0;
    int CannonCode = 0;
    int MissileCode = 0;
    engine::Text Avatar = "";
    engine::Text Plane = "";
    engine::Text NickName = "";
    engine::Text PlayerTag = "";
    engine::Text TeamName = "";
    engine::Text TeamAvatar = "";
    engine::Text UserId = "";  // his Identifys::PublicId

    engine::Text Cannon() const { return "C" + std::to_string(CannonCode); }
    engine::Text Missile() const { return "M" + std::to_string(MissileCode); }
    /// Whether he is on the player's side. Outside of a room that is always true.
    bool IsPlayerTeamate() const;
    bool IsMyself() const;
};
