#pragma once

#include <map>

#include "game/battle/missions/BattleStatus.h"
#include "game/config/AiWave.h"

/// The enemies that the tables send into a battle on one device. Whoever tells of others has invented them.
class MissionEnemies {
public:
    /// What the battle's events tell of an enemy.
    struct Kind {
        BattleEventsCode end{};
        int grade = 0;
        auto operator<=>(const Kind&) const = default;
    };
    struct Amount {
        int needed = 0;  // for the victory, or the waves, that the battle tells of
        int most = 0;
    };

    /// A battle in which nobody can fight is an error.
    explicit MissionEnemies(const BattleStatus& battle);

    const std::map<Kind, Amount>& All() const { return _all; }
    /// How many enemies the player has shot down. It is an error when the mission has not sent them, or when
    /// he would have needed more.
    int Count(const BattleStatus& battle) const;

private:
    void AddAll(const BattleStatus& battle);
    void Add(Kind kind, Amount amount);
    /// Adds enemies who all come, and all have to go.
    void Add(Kind kind, int amount) { Add(kind, {amount, amount}); }
    void AddWave(const AiWave& wave, bool isNeeded = true);
    void AddWaves(const std::vector<AiWave>& waves);
    void AddRival(const BattleStatus& battle);
    void AddTargets(const BattleStatus& battle);
    void AddGhosts(const BattleStatus& battle);
    void AddOfficer(const BattleStatus& battle);

    std::map<Kind, Amount> _all;
};
