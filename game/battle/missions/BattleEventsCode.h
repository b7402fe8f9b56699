#pragma once

/// The events of a battle, with the numbers that the server knows them by.
enum BattleEventsCode : int {
    UnitDestroy_AIPlane = 1,
    UnitDestroy_RadarUnit,
    UnitDestroy_BalloonBomb,
    UnitDestroy_AAGun,
    UnitDestroy_AAMissile,
    UnitDestroy_Pilotless,
    PassWave = 30,
    MissionResult = 50,
    // Only rooms on a server send these.
    ShootDownPlayerPlane = 100,
    ShootDownNpcPlane
};
