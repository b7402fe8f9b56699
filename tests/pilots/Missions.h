#pragma once

#include "engine/Engine.h"
#include "engine/data/Json.h"
#include "game/battle/net/RoomTable.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

/// The player's results in a mission.
struct MissionReport {
    bool isWon = false;
    double seconds = 0;
    double firstPlane = 0;  // how many of the seconds he has flown his first plane
    int kills = 0;
    double damage = 0;  // the damage to his planes, as a share of their armour
    int gold = 0;
    int waves = 0;            // for Doctor Ghost: the waves that he has passed
    engine::Text score = "";  // for battles against others, his side's points first
};

/// Runs the whole game without a window, for a player who has what most have at the missions' level.
class Missions : public engine::Shared {
public:
    /// He has so many per cent of the possible improvements: mostly half of them, since he also has other
    /// planes.
    explicit Missions(int level, int improvements = 50, int playerId = 1);
    /// For a stage against an enemy officer. A prepared player has everything that his level allows.
    Missions(GameMode event, int stage, bool isPrepared);

    int Level() const { return _level; }
    /// How strong his plane is in such a mission.
    static float Power(GameMode mode);
    /// Plays a mission, from the hangar through the battle and back.
    MissionReport Fly(GameMode mode, TerrainName terrain);

protected:
    float FrameTime = 1 / 30.0f;

    /// The player's possessions, in the form of the server's records.
    const engine::Json& Belongings() const { return _belongings; }
    /// Runs a frame of the game.
    virtual void Step();
    /// Fights in the room that was asked for, and returns to the hangar.
    MissionReport Fight();
    void EnterBattle();
    /// Returns from the page with the result, once it can be left.
    void ReturnHome();
    void GoOn(const std::function<bool()>& isDone);

private:
    void EnterHangar(int playerId = 1);
    /// Gives the player a plane with so many per cent of the improvements that his level allows.
    void Own(const engine::Text& plane, int percent);
    void OnHit(const RoomTable& table);

    engine::Engine _engine;
    int _level;
    int _missionId;
    engine::Json _belongings;
    MissionReport _report;  // of the battle that he fights
    double _start = 0;
};
