#pragma once

#include "game/chests/ModeChestRewardCfgData.h"
#include "game/common/Dictionaries.h"
#include "localserver/Player.h"

/// What is in a chest for this player. It is drawn when he opens it.
class ChestContent {
public:
    /// The tag says where the chest is from, for the analysis of the game: "fight", "free", ….
    ChestContent(Player& player, int chestId, int league, std::string_view tag);

    /// The chest of a battle event, as far as it has grown.
    ChestContent(Player& player, int chestId, const ModeChestCfgContent& grown, std::string_view tag);

    /// He has it, and the game shows it.
    void Give();

private:
    void DrawBlueprints(int amount);
    void DrawParts(int value);
    /// Those of a category that he can fly.
    std::vector<engine::Text> PlanesOf(std::string_view category) const;

    Player& _player;
    int _chestId;
    int _gold = 0;
    int _chips = 0;
    StringIntDictionary _blueprints;
    StringIntDictionary _parts;
    engine::Text _tag;
};
