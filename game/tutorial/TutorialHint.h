/*
 * Identifies each hint of the training flight; the values count up from welcomeFight = 0 to
 * returnToHangar = 25, so an insertion shifts all that follow it.
 */
#pragma once

/// The hints of the flight instructor in the first battle.
enum class TutorialHint {
    welcomeFight,
    letsTrain,
    introPlane,
    selectAControl,
    joystickSelected,
    joystickLeft,
    joystickRight,
    joystickUpOrDown,
    acceSelected,
    calibrateStart,
    calibrateCompleted,
    leftTilt,
    rightTilt,
    tiltCompleted,
    rollIntro,
    leftRoll,
    rightRoll,
    horiRollCompleted,
    backflip,
    introWeaponSys,
    fireMissile,
    fireCannon,
    startRealCombat,
    followRadar,
    enemyKilled,
    returnToHangar
};
