/*
 * Holds the chest table and the key settings, and draws the chest that a victory brings.
 * LoadConfig reads both tables. Lookups then go through Find, which answers an unknown id with an
 * empty chest, or straight to the map where the caller must be able to tell that an id is missing.
 * The draw depends on its arguments and the table alone; the miss counters belong to the caller
 * and are updated in place.
 */
#include "game/chests/ChestCfgData.h"

#include <cmath>

#include "engine/core/FindOr.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

struct Draw {
    std::vector<int> candidates;
    int otherwise = 0;
};

Draw DrawFor(std::string_view battleTag) {
    if (battleTag == "pvp") return {{12, 13, 14, 15, 16, 17}, 11};
    // Without candidates the draw cannot change anything: a boss battle brings chest 23 and
    // touches no counter.
    if (battleTag == "boss") return {{}, 23};
    return {{22}, 21};
}

/// The better chests of missions and of battles against others share one counter.
int CounterOf(int chestId) { return chestId == 22 ? 12 : chestId; }

StringFloatDictionary ReadShares(const ConfigRow& row, std::string_view column) {
    const auto* cell = row.Value()[column].As<Json::Object>();
    // The loop below dereferences the cell, so it relies on Fail not returning.
    if (!cell) row.Fail(column, "no shares");
    StringFloatDictionary shares;
    for (const Json::Member& share : *cell)
        shares[share.name] = DataUtil::TryGetFloat(row.Value()[column], share.name, 0);
    return shares;
}

/// Reads an entry such as {"ZS": [0.05, 3]}: the probability, and the amount.
std::vector<ChestFind> ReadFinds(const ConfigRow& row, std::string_view column) {
    std::vector<ChestFind> finds;
    for (const auto& [kind, find] : row.Value()[column].Members()) {
        const auto probability = find[0].Number(), amount = find[1].Number();
        if (!probability || !amount) row.Fail(column, kind + " is no find");
        finds.push_back({kind, static_cast<float>(*probability), static_cast<int>(*amount)});
    }
    return finds;
}

}  // namespace

void ChestCfgData::LoadConfig() {
    OrderedMap<int, Chest> chests;
    ConfigTable("chestData").ForEachRow([&](const ConfigRow& row) {
        Chest& chest = chests[row.Number()];
        chest.info = {row.Number(), row.Read<Text>("tag", ""), row.Read<Text>("pType", ""),
                      row.Read<int>("pVal", 0)};
        chest.probability = row.Read<float>("prob");
        chest.unlockSustain = row.Read<int>("TM");
        chest.blueprints = ReadShares(row, "LT_C");
        chest.resources = ReadShares(row, "DJ_C");
        chest.finds = ReadFinds(row, "EX");
    });
    const ConfigTable keys("chestKey");
    // At least 1, because GetNeedKeyAmt divides by it.
    _keyDecreaseTime = std::max(DataUtil::TryGetInt(keys.Root(), "dt", 1), 1);
    _keyStoreLimit = DataUtil::TryGetInt(keys.Root(), "cl", 0);
    // The previous table is replaced only after all rows have been read.
    _chests = std::move(chests);
}

const ChestCfgData::Chest& ChestCfgData::Find(int chestId) const {
    static const Chest unknown;
    const auto chest = _chests.find(chestId);
    return chest != _chests.end() ? chest->second : unknown;
}

StringIntDictionary ChestCfgData::CalcAtLeastRewardBlueprint(int chestId, int league) const {
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    return CertainBlueprints(chestId, leagues.GetRewardBlueprintAmountByLeague(league, chestId));
}

// Parts are rounded down: of 10 blueprints with shares 0.75 and 0.25, 7 and 2 are certain, and one
// stays open. Categories that come to 0 are left out.
StringIntDictionary ChestCfgData::CertainBlueprints(int chestId, int amount) const {
    StringIntDictionary certain;
    for (const auto& [category, share] : Find(chestId).blueprints)
        if (const int part = static_cast<int>(static_cast<float>(amount) * share); part > 0)
            certain[category] = part;
    return certain;
}

int ChestCfgData::CalcBattleChestId(int randomValue, Misses& misses, std::string_view battleTag) const {
    const Draw draw = DrawFor(battleTag);
    // Only the last three digits count, so a random value of 0 or more gives 0 to 0.999.
    const float drawn = static_cast<float>(randomValue % 1000) * 0.001f;
    // Of the chests that the number reaches, the rarest one counts.
    int result = draw.otherwise;
    // The start value lies above the highest possible chance, so even a chest that has reached 1
    // can win.
    float best = 1.1f, base = 1;
    for (const int chestId : draw.candidates) {
        const float probability = Find(chestId).probability;
        const auto missed = static_cast<float>(FindOr(misses, CounterOf(chestId), 0));
        // Each miss adds the base probability once more: 0.1 with 4 misses becomes 0.5. A counter
        // below 0 lowers the chance, down to 0 at the least.
        const float now = std::clamp(probability + probability * missed, 0.0f, 1.0f);
        if (drawn < now && now < best) {
            result = chestId;
            best = now;
            base = probability;
        }
    }
    // The counters change only after the winner is known. If the chest from the example wins at
    // 0.5, its counter becomes -(1 - 0.5) / 0.1 = -5. It then cannot come in the next five draws
    // that include it, and in the sixth its chance is 0.1 again. The other candidates get one more
    // miss.
    for (const int chestId : draw.candidates) {
        int& missed = misses[CounterOf(chestId)];
        missed = chestId == result ? -static_cast<int>(std::nearbyint((1 - best) / base)) : missed + 1;
    }
    return result;
}

int ChestCfgData::GetNeedKeyAmt(int secondsLeft) const {
    // A begun portion takes a whole key: 601 seconds at 300 per key need 3.
    return static_cast<int>(
        std::ceil(static_cast<float>(secondsLeft) / static_cast<float>(_keyDecreaseTime)));
}

const ChestBasicCfgInfo* ChestCfgData::GetChestBasicCfgInfo(int chestId) const {
    const auto chest = _chests.find(chestId);
    return chest != _chests.end() ? &chest->second.info : nullptr;
}

std::vector<ChestBasicCfgInfo> ChestCfgData::GetChestBasicCfgInfoByTag(std::string_view tag) const {
    std::vector<ChestBasicCfgInfo> found;
    for (const auto& [id, chest] : _chests)
        if (chest.info.tag == tag) found.push_back(chest.info);
    return found;
}
