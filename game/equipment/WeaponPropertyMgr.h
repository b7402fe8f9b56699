#pragma once

/// The missiles and cannons of the game. So far there are only those that never run out.
class WeaponPropertyMgr {
public:
    static constexpr const char* FreeCannon() { return "C1"; }
    static constexpr const char* FreeMissile() { return "M1"; }
};
