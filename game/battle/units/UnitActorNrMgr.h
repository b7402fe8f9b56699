#pragma once

/// Gives numbers to the units that no player flies.
class UnitActorNrMgr {
public:
    /// Players have numbers up to this one.
    static constexpr int MinActorNr = 500;

    int GetActorNr() { return ++_lastUsedActorNr; }
    void Reset() { _lastUsedActorNr = MinActorNr; }

private:
    int _lastUsedActorNr = MinActorNr;
};
