#pragma once

#include "localserver/player/Player.h"

/// A player's equipment: what lies in the storage, and what is in his planes. Pieces are named by their
/// indices.
class Equipment {
public:
    static std::vector<engine::Text> Stored(const Player& player);
    /// Whether the storage can take so many more.
    static bool HasRoomFor(const Player& player, int pieces);
    static void Store(Player& player, const engine::Text& piece);
    static std::vector<engine::Text> In(const Player& player, const engine::Text& planeCode);
    /// Whether the effect of a piece in a plane is doubled now.
    static bool IsStrengthened(const Player& player, const engine::Text& planeCode,
                               const engine::Text& piece);

    // It is an error when the piece is not where these take it.

    static void Remove(Player& player, const engine::Text& piece);
    /// Moves a piece from the storage to a plane. It replaces the plane's own piece of that type.
    static void Install(Player& player, const engine::Text& planeCode, const engine::Text& piece);
    /// Moves it back. Its effect is no longer doubled.
    static void Uninstall(Player& player, const engine::Text& planeCode, const engine::Text& piece);
    /// Doubles the effect of a piece in a plane for so many seconds.
    static void Strengthen(Player& player, const engine::Text& planeCode, const engine::Text& piece,
                           double start, int seconds);
    static void Correct(Player& player, const ClockChange& clock);
};
