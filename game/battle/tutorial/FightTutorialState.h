#pragma once

/// The lessons of the first flight, in their order: the welcome (a), the choice of how to steer (b), steering
/// by tilting the device (c) or with the stick (d), manoeuvres, weapons and the fight (e).
enum class FightTutorialState {
    a00_Init,
    a01_Welcome,
    a02_FollowMe = 102,
    a03_IntroPlane,
    b01_ChooseControl = 200,
    b02_ConfirmChooseControl,
    c01_SelectGravityMode = 301,
    c02_Calibrate,
    c03_CalibrateComplete,
    c04_LeftTilt,
    c05_RightTilt,
    d01_SelectControlPadMode = 401,
    d02_FlyToLeft,
    d03_FlyToRight,
    d04_FlyUpOrDown,
    d05_FlyComplete,
    e01_IntroRoll = 500,
    e02_LeftRoll,
    e03_RightRoll,
    e04_RollComplete,
    e05_FlipFlop,
    e06_FlipFlopComplete,
    e07_FireMissile,
    e08_FireCannon,
    e09_FireWeaponComplete,
    e10_FindEnemy,
    e11_DestroyEnemyComplete,
    e12_ComeBackToHangar
};
