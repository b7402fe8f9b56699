#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Routine.h"
#include "game/common/Threshold.h"

/// Where the servers of the battle rooms are, what to ask of them, and how units travel there.
class PhotonParams : public engine::Asset {
public:
    /// Leads the battle there. The names of rooms begin with it.
    engine::Text PluginName = "ZN4_V2";
    /// Players of different versions don't meet.
    int MatchVersion = 1;
    int Port = 5055;
    std::vector<engine::Text> AvailableAddress;
    // How often a player who has lost his connection is led back by himself, and again when he asks for it.
    int FirstReconnectTime = 3;
    int SecondReconnectTime = 1;
    /// Packets damaged on their way are dropped. The server must be of the same mind.
    bool CrcCheckEnabled = true;
    /// How many times a second anything is sent.
    int SendRate = 30;

    /// How many times a second a unit's state travels when the way there and back takes up to so many
    /// milliseconds, and when it takes longer than any of these.
    engine::OrderedMap<int, int> SendRateSerializeOfPing = {
        {100, 8}, {150, 10}, {200, 12}, {300, 15}, {500, 20}};
    int MaxSendRateSerialize = 30;

    // So much later than they were planes of other devices are shown, in seconds: always, for so many states
    // of theirs, and for the way, as far as it lies within these bounds.
    float BaseDelay = 0.3f;
    float PlayBackModulus = 4;
    Threshold PlayBackPingThreshold{0.1f, 2};
    /// In about so many seconds that delay changes.
    float InterpolationDelaySmoothTime = 1;
    /// In each frame a plane makes up for this share of what it is away from where it should be.
    float InterpolationLerpValue = 0.5f;
    /// So many times that way it would cover in a second, when nothing newer is known of it.
    float ExtrapolationLerpModulus = 10;

    static PhotonParams& Inst();

    /// The server that has answered quickest; before that is known, the one that was used last. None when
    /// there is no server.
    engine::Text BestServerAddress() const;

    /// Measures how long the servers take to answer, beside the game.
    static engine::Routine Ping(std::vector<engine::Text> addresses);
    /// The place of the quickest one among them; -1 as long as that is not known.
    static int GetMinPingIndex();
};
