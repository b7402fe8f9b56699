#pragma once

/// Causes failures in a program. It is set up before anything else begins.
class Misfortune {
public:
    /// Kills the program at this moment. The first one is 1; each time the program replaces or deletes a
    /// file, or receives something, is a moment.
    static void KillAt(int moment);
    /// Damages or drops so many received pieces, in turn.
    static void SpoilPieces(int count);
};
