#pragma once

#include "localserver/league/Standing.h"

/// The player's medals of battles against others, season by season. Times are in seconds.
class Seasons {
public:
    static constexpr const char* ProfileKey = "MedalRecord";

    explicit Seasons(Player& player) : _player(player) {}

    static Standing::Result Current(const Player& player);
    static Standing::Result Last(const Player& player);
    /// The most medals that he ever had.
    static int MostMedals(const Player& player);

    /// Adds the medals of a battle; below 0 they are lost.
    void AddMedals(int change, double seconds);
    /// Begins the player's next season when the last one is over. He keeps his medals up to a limit. Each
    /// season ends once, even if the clock goes back and forth.
    void Renew(double seconds);
    /// Gives the player the oldest chest that a season has left him; an error when there is none.
    void ReceiveChest();

private:
    Player& _player;
};
