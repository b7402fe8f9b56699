#pragma once

#include "game/config/GameMode.h"

class GameModeHelper {
public:
    /// Against other players.
    static constexpr bool IsPVPMode(GameMode mode) {
        return mode >= GameMode::PHOTON_VER_1V1 && mode <= GameMode::PHOTON_VER_4V4;
    }
    /// The challenges of two players.
    static constexpr bool IsCLGMode(GameMode mode) {
        return mode >= GameMode::CLG_SC && mode <= GameMode::CLG_SDW;
    }
    /// The missions of the base map.
    static constexpr bool IsMapMode(GameMode mode) {
        return mode >= GameMode::Map_Defence && mode <= GameMode::Map_Boss;
    }
    /// How many fight in a room on a server.
    static constexpr int GetPlayerNumber(GameMode mode) {
        switch (mode) {
            case GameMode::PHOTON_VER_2V2:
                return 4;
            case GameMode::PHOTON_VER_4V4:
                return 8;
            case GameMode::PHOTON_VER_1V1:
            case GameMode::ColSato:
            case GameMode::LtGenVictor:
                return 2;
            default:
                return IsCLGMode(mode) ? 2 : 1;
        }
    }
    /// How many planes a side has to shoot down.
    static constexpr int GetPVPMaxScore(GameMode mode) {
        switch (mode) {
            case GameMode::PHOTON_VER_1V1:
                return 3;
            case GameMode::PHOTON_VER_2V2:
                return 6;
            case GameMode::PHOTON_VER_4V4:
                return 12;
            default:
                return 0;
        }
    }
};
