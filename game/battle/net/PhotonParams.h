#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/common/Threshold.h"

/// The addresses of the battle rooms' servers, and how devices exchange data with them.
class PhotonParams : public engine::Asset {
public:
    /// The server's part that leads the battles. The names of rooms begin with it.
    engine::Text PluginName = "ZN4_V2";
    /// Players of different versions don't meet.
    int MatchVersion = 1;
    int Port = 5055;
    std::vector<engine::Text> AvailableAddress;
    // How often the game reconnects by itself after a lost connection, and again when the player asks for it.
    int FirstReconnectTime = 3;
    int SecondReconnectTime = 1;
    /// Whether packets that were damaged on their way are dropped. The server must have the same setting.
    bool CrcCheckEnabled = true;
    /// How many times a second data is sent.
    int SendRate = 30;

    /// How many times a second a unit's state is sent, by the longest round trip in milliseconds for which
    /// that holds; MaxSendRateSerialize is for longer ones.
    engine::OrderedMap<int, int> SendRateSerializeOfPing = {
        {100, 8}, {150, 10}, {200, 12}, {300, 15}, {500, 20}};
    int MaxSendRateSerialize = 30;

    // Planes of other devices are shown later than they were there. The delay in seconds is the sum of
    // BaseDelay, the time between PlayBackModulus states, and the time of the way within
    // PlayBackPingThreshold.
    float BaseDelay = 0.3f;
    float PlayBackModulus = 4;
    Threshold PlayBackPingThreshold{0.1f, 2};
    /// In about so many seconds the delay adapts to a change.
    float InterpolationDelaySmoothTime = 1;
    /// The share of its distance from its true place that a plane makes up for in each frame.
    float InterpolationLerpValue = 0.5f;
    /// How many times its distance from the newest place a plane would fly in a second, when nothing newer is
    /// known of it.
    float ExtrapolationLerpModulus = 10;

    static PhotonParams& Inst();

    /// The server that has answered quickest; before that is known, the one that was used last. None when
    /// there is no server.
    engine::Text BestServerAddress() const;

    /// Measures in the background how long the servers take to answer.
    static engine::Routine Ping(std::vector<engine::Text> addresses);
    /// The index of the quickest one among AvailableAddress; -1 as long as it is not known.
    static int GetMinPingIndex();
};
