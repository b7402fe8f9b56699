#pragma once

/// Gives numbers to the units that the computer drives.
class UnitActorNrMgr {
public:
    /// The highest number that a player can have.
    static constexpr int MinActorNr = 500;
    /// Whether the number is not a player's.
    static constexpr bool IsVirtual(int actorNr) { return actorNr > MinActorNr; }

    int GetActorNr() { return ++_lastUsedActorNr; }
    void Reset() { _lastUsedActorNr = MinActorNr; }

private:
    int _lastUsedActorNr = MinActorNr;
};
