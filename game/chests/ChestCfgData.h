#pragma once

#include <vector>

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// What is said of a chest besides its content.
struct ChestBasicCfgInfo {
    int id = 0;
    engine::Text tag = "";        // "iap": the store sells it
    engine::Text priceType = "";  // "gold", else diamonds
    int priceValue = 0;

    Cost Price() const { return {priceType == "gold" ? CostType::gold : CostType::diamond, priceValue}; }
};

/// Something that may be in a chest besides what every chest has.
struct ChestFind {
    engine::Text kind;  // the code of a reward, see ProfileUtils; "E_2" is equipment of level 2
    float probability = 0;
    int amount = 0;
};

/// The kinds of chests (chestData.json), and the keys that open them sooner (chestKey.json).
class ChestCfgData : public ICfgData {
public:
    /// In place of a plane that the player owns.
    static constexpr int ExchangePlaneToDiamond = 200;

    /// The blueprints that are in it for certain, by the category of planes.
    StringIntDictionary CalcAtLeastRewardBlueprint(int chestId, int league) const;
    /// The same for a chest with so many blueprints.
    StringIntDictionary CertainBlueprints(int chestId, int amount) const;
    /// Each resource's part of its resources.
    const StringFloatDictionary& ResourceShares(int chestId) const { return Find(chestId).resources; }
    const std::vector<ChestFind>& Finds(int chestId) const { return Find(chestId).finds; }
    /// Seconds.
    int GetUnlockSustain(int chestId) const { return Find(chestId).unlockSustain; }

    /// By chests: how often the player has not got it since he got it last. Below 0 for some time after that.
    using Misses = IntIntDictionary;
    /// Which chest a won battle gives: each one that was missed becomes more likely. The tag says what kind
    /// of battle it was: "pvp", "boss" or "other".
    int CalcBattleChestId(int randomValue, Misses& misses, std::string_view battleTag) const;

    /// Seconds for each key.
    int GetKeyDecreaseTime() const { return _keyDecreaseTime; }
    int GetKeyStoreLimit() const { return _keyStoreLimit; }
    int GetNeedKeyAmt(int secondsLeft) const;

    /// None for an unknown one.
    const ChestBasicCfgInfo* GetChestBasicCfgInfo(int chestId) const;
    std::vector<ChestBasicCfgInfo> GetChestBasicCfgInfoByTag(std::string_view tag) const;

    void LoadConfig() override;

private:
    struct Chest {
        ChestBasicCfgInfo info;
        float probability = 0;
        int unlockSustain = 0;
        StringFloatDictionary blueprints;
        StringFloatDictionary resources;
        std::vector<ChestFind> finds;
    };

    /// An empty one for an unknown one.
    const Chest& Find(int chestId) const;

    engine::OrderedMap<int, Chest> _chests;
    int _keyDecreaseTime = 1;
    int _keyStoreLimit = 0;
};
