#pragma once

/// All design tables of the game.
class AllTables {
public:
    /// Reads each table once. Mistakes are logged; the answer is whether there was none.
    static bool Check();
};
