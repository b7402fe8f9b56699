#pragma once

/// Gives numbers to the units that the computer drives.
class UnitActorNrMgr {
public:
    /// The highest number that a player can have.
    static constexpr int MinActorNr = 500;

    int GetActorNr() { return ++_lastUsedActorNr; }
    void Reset() { _lastUsedActorNr = MinActorNr; }

private:
    int _lastUsedActorNr = MinActorNr;
};
