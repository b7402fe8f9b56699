#pragma once

#include "game/chests/ChestCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/social/TeamChestRewardCfgData.h"
#include "localserver/player/Reward.h"

/// Draws the content of a chest when the player opens it.
class ChestContent {
public:
    /// The tag names the chest's origin for the analysis of the game: "fight", "free", …. What comes with the
    /// chest lies in it, too.
    ChestContent(Player& player, int chestId, int league, std::string_view tag, Reward with = {});

    /// The chest of a battle event, with the content to which it has grown.
    ChestContent(Player& player, int chestId, const ModeChestCfgContent& grown, std::string_view event);

    /// The weekly chest of the player's team.
    ChestContent(Player& player, int chestId, const TeamChestRewardCfgItem& level);

    /// Gives the player the content, and says what it is.
    engine::Json Open();
    /// Opens a chest that already lies open in the game, which waits for the content to show it.
    void Give();
    /// Lets the player's record forget the last such content.
    static void Forget(Player& player);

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
