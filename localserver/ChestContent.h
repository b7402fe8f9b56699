#pragma once

#include "game/chests/ChestCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "localserver/Reward.h"

/// What is in a chest for this player. It is drawn when he opens it.
class ChestContent {
public:
    /// The tag says where the chest is from, for the analysis of the game: "fight", "free", ….
    ChestContent(Player& player, int chestId, int league, std::string_view tag);

    /// The chest of a battle event, as far as it has grown.
    ChestContent(Player& player, int chestId, const ModeChestCfgContent& grown, std::string_view event);

    /// He has it, and the game shows it.
    void Give();

private:
    void DrawBlueprints(int amount);
    void DrawParts(int value);
    void DrawFinds();
    void Add(const ChestFind& find);

    Player& _player;
    int _chestId;
    Reward _reward;
    engine::Json _source;
};
