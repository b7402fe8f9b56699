#pragma once

class Player;
class Players;

/// Puts records right after the server's clock was ahead for a while, as it is on a machine whose owner had
/// set a wrong date. Otherwise the player would have to wait until that date comes. When the clock goes
/// forward again, it was the earlier date that was wrong, and the records are as they were.
class ClockCorrection {
public:
    /// Corrects the player's records, and those of his team. Call it before his next deed is noted.
    static void Apply(Players& players, Player& player);
};
