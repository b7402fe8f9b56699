#pragma once

/// What happens in a battle, by the server's numbers.
enum BattleEventsCode {
    UnitDestroy_AIPlane = 1,
    UnitDestroy_RadarUnit,
    UnitDestroy_BalloonBomb,
    UnitDestroy_AAGun,
    UnitDestroy_AAMissile,
    UnitDestroy_Pilotless,
    PassWave = 30,
    MissionResult = 50,
    // Only rooms on a server tell these.
    ShootDownPlayerPlane = 100,
    ShootDownNpcPlane
};
