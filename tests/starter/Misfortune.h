#pragma once

/// What can befall a program. It is asked for before anything else begins.
class Misfortune {
public:
    /// The program is killed at this moment, counted from 1: each time it replaces or deletes a file, or
    /// receives something.
    static void KillAt(int moment);
    /// So many pieces of what it receives come damaged or not at all, in turn.
    static void SpoilPieces(int count);
};
