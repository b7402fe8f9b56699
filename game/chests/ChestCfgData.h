#pragma once

#include <vector>

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// The properties of a chest apart from its content.
struct ChestBasicCfgInfo {
    int id = 0;
    engine::Text tag = "";        // "iap" for chests that the store sells
    engine::Text priceType = "";  // "gold", or anything else for diamonds
    int priceValue = 0;

    Cost Price() const { return {priceType == "gold" ? CostType::gold : CostType::diamond, priceValue}; }
};

/// A thing that is in some chests of a kind, but not in all.
struct ChestFind {
    engine::Text kind;  // the code of a reward, see ProfileUtils; "E_2" is equipment of level 2
    float probability = 0;
    int amount = 0;
};

/// The kinds of chests (chestData.json), and the keys that open them sooner (chestKey.json).
class ChestCfgData : public ICfgData {
public:
    /// The diamonds that a chest gives in place of a plane that the player owns already.
    static constexpr int ExchangePlaneToDiamond = 200;

    /// How many blueprints are in the chest for certain, by the category of planes.
    StringIntDictionary CalcAtLeastRewardBlueprint(int chestId, int league) const;
    /// How many are certain in a chest with so many blueprints.
    StringIntDictionary CertainBlueprints(int chestId, int amount) const;
    /// Which share of the chest's resources each resource has.
    const StringFloatDictionary& ResourceShares(int chestId) const { return Find(chestId).resources; }
    const std::vector<ChestFind>& Finds(int chestId) const { return Find(chestId).finds; }
    /// How many seconds unlocking takes.
    int GetUnlockSustain(int chestId) const { return Find(chestId).unlockSustain; }

    /// For each chest, how often the player has missed it since he got it last. The number is below 0 for
    /// some time after that.
    using Misses = IntIntDictionary;
    /// Draws the chest for a victory. Each missed chest becomes more likely. The tag is the kind of battle:
    /// "pvp", "boss" or "other".
    int CalcBattleChestId(int randomValue, Misses& misses, std::string_view battleTag) const;

    /// The seconds that each key saves. For scripts.
    int GetKeyDecreaseTime() const { return _keyDecreaseTime; }
    int GetKeyStoreLimit() const { return _keyStoreLimit; }
    int GetNeedKeyAmt(int secondsLeft) const;

    /// None for a chest that the table lacks.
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

    /// An empty chest for an id that the table lacks.
    const Chest& Find(int chestId) const;

    engine::OrderedMap<int, Chest> _chests;
    int _keyDecreaseTime = 1;
    int _keyStoreLimit = 0;
};
