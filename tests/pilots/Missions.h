#pragma once

#include "engine/Engine.h"
#include "engine/data/Json.h"
#include "game/battle/net/RoomTable.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

/// How the player fared in a mission.
struct MissionReport {
    bool isWon = false;
    double seconds = 0;
    double damage = 0;  // what he took, as a part of his armour
    int gold = 0;
    int waves = 0;            // those that he passed, for Doctor Ghost
    engine::Text score = "";  // his side's first, against others
};

/// The whole game without a window, and in it a player who is as far as most are at the missions' level.
class Missions : public engine::Shared {
public:
    explicit Missions(int level);
    /// Of a stage against an enemy officer. Who comes prepared has all that his level could have.
    Missions(GameMode event, int stage, bool isPrepared);

    int Level() const { return _level; }
    /// From the hangar through the battle and back.
    MissionReport Fly(GameMode mode, TerrainName terrain);

protected:
    /// What the player owns, as servers keep it.
    const engine::Json& Belongings() const { return _belongings; }
    /// A frame of the game.
    virtual void Step();
    /// He has asked for a room: he fights there, and returns.
    MissionReport Fight();

private:
    void EnterHangar();
    /// A plane, and so much of what can be had for it by his level.
    void Own(const engine::Text& plane, int percent);
    void OnHit(const RoomTable& hit);
    void GoOn(const std::function<bool()>& isDone);

    engine::Engine _engine;
    int _level;
    int _missionId;
    engine::Json _belongings;
    double _damage = 0;
};
