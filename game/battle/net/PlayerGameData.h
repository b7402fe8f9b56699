#pragma once

#include "engine/core/Text.h"
#include "game/battle/net/UnitGameData.h"

/// Who a player is to his room, and what the others see of him.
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
    engine::Text UserId = "";  // Identifys::PublicId

    engine::Text Cannon() const { return "C" + std::to_string(CannonCode); }
    engine::Text Missile() const { return "M" + std::to_string(MissileCode); }
    /// Everybody is one outside of a room.
    bool IsPlayerTeamate() const;
    bool IsMyself() const;
};
