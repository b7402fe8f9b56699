#pragma once

/// The kinds of battle. Servers and records know them by name and number.
enum class GameMode {
    PHOTON_VER_1V1,
    PHOTON_VER_2V2,
    PHOTON_VER_4V4,
    TUTORIAL,
    Endless,
    Dare,
    Map_Defence = 301,
    Map_Duel,
    Map_Survival,
    Map_Blitz,
    Map_Spy,
    Map_Sweep,
    Map_Pilotless,
    Map_AirRaid,
    Map_Boss,
    DrGhost,
    ColSato,
    LtGenVictor,
    CLG_SC,
    CLG_BB,
    CLG_SDW,
    Test = 900,
    Null = 999
};
