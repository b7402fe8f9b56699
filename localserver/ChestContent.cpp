/*
 * Draws what a chest holds and then credits it to the player. The constructors do all the drawing,
 * so the content is settled before Give is called. One draws gold, chips, blueprints and parts
 * within the limits of the league; the other takes the amounts from a grown event chest and draws
 * only the planes for its blueprints. Give adds everything to the player's records and leaves a
 * copy in "TempChestContent". It is meant for one call, as a second would credit the same content
 * again.
 */
#include "localserver/ChestContent.h"

#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/RandomUtils.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/store/CostHelper.h"

using namespace engine;

namespace {

// Both ends can be drawn: Range leaves out its upper bound, so 2 to 5 becomes Range(2, 6).
int Draw(const IntValueRange& range) { return Random::Shared().Range(range.min, range.max + 1); }

/// One of the names, by their shares; empty when there are none.
Text Draw(const StringFloatDictionary& shares) {
    if (shares.empty()) return "";
    std::vector<Text> names;
    std::vector<float> weights;
    for (const auto& [name, share] : shares) {
        names.push_back(name);
        weights.push_back(share);
    }
    const auto drawn = RandomUtils::RandomChoose(names, weights, 1, true);
    return drawn.empty() ? "" : drawn[0];
}

Json Amounts(const StringIntDictionary& amounts) {
    Json list = Json::Object();
    for (const auto& [name, amount] : amounts) list.Set(name, amount);
    return list;
}

}  // namespace

ChestContent::ChestContent(Player& player, int chestId, int league, std::string_view tag)
    : _player(player), _chestId(chestId), _tag(tag) {
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    _gold = Draw(leagues.GetRewardGoldAmountRangeByLeague(league, chestId));
    _chips = Draw(leagues.GetRewardChipAmountRangeByLeague(league, chestId));
    DrawBlueprints(leagues.GetRewardBlueprintAmountByLeague(league, chestId));
    DrawParts(Draw(leagues.GetRewardPartValueRangeByLeague(league, chestId)));
}

ChestContent::ChestContent(Player& player, int chestId, const ModeChestCfgContent& grown,
                           std::string_view tag)
    : _player(player), _chestId(chestId), _gold(grown.goldNum), _chips(grown.chipNum), _tag(tag) {
    DrawBlueprints(grown.blueprintNum);
}

/// What the chest promises of each category, and the rest for any. A category that is not open to him yet
/// goes to the first.
void ChestContent::DrawBlueprints(int amount) {
    const auto& shares = CfgDataCollection::GetChestCfgData().BlueprintShares(_chestId);
    const auto add = [this](const Text& category, int count) {
        auto planes = PlanesOf(category);
        // There has to be a plane in "C" for the player, as the index below is drawn from 0 to
        // size - 1.
        if (planes.empty()) planes = PlanesOf("C");
        // Adds to the count, since two categories can end at the same plane through the fallback.
        _blueprints[planes[static_cast<size_t>(Draw({0, static_cast<int>(planes.size()) - 1}))]] += count;
    };
    int rest = amount;
    // Fractions are cut off and gathered in the rest. With 10 blueprints and shares of 0.55, 0.25
    // and 0.2, the categories get 5, 2 and 2, and 1 is left.
    for (const auto& [category, share] : shares)
        if (const int certain = static_cast<int>(static_cast<float>(amount) * share); certain > 0) {
            add(category, certain);
            rest -= certain;
        }
    // The whole rest goes to one drawn category, and there to a single plane.
    if (rest > 0) add(Draw(shares), rest);
}

void ChestContent::DrawParts(int value) {
    const Text part = Draw(CfgDataCollection::GetChestCfgData().ResourceShares(_chestId));
    // Without a drawn part or a value, the chest simply has no parts.
    if (part.IsEmpty() || value <= 0) return;
    // The value is counted in parts whose names end with "1"; one of the others costs
    // ExchangeValue of them. If that were 3, a value of 10 would bring 10 / 3 = 3 parts.
    const int worth = part.Str().ends_with("1") ? 1 : CostHelper::ExchangeValue();
    // Even a value below the worth of one part brings one.
    _parts[part] = std::max(value / worth, 1);
}

std::vector<Text> ChestContent::PlanesOf(std::string_view category) const {
    const int level = ExpDataMgr::Inst()->GetLevel(_player.Number("Exp"));
    const auto& owned = _player["OwnerPlanes"].Items();
    std::vector<Text> planes;
    for (const PlaneEtcInfo& info : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        const bool isOpen =
            info.UnlockType == PlaneUnlockType::level && info.UnlockArg <= level && !info.IsPushPlane();
        // A plane that he owns counts even when his level or the way of unlocking would rule it
        // out. The table's own IsOpen is needed in both cases.
        const bool isOwned = std::ranges::find(owned, Json(info.ID)) != owned.end();
        if (ToText(info.Category) == category && info.IsOpen && (isOpen || isOwned))
            planes.push_back(info.ID);
    }
    return planes;
}

void ChestContent::Give() {
    _player.Give({CostType::gold, _gold});
    _player.Give({CostType::T1, _chips});
    for (const auto& [plane, count] : _blueprints)
        _player.Set("Blueprint", plane, _player.Number("Blueprint", plane, 0) + count);
    for (const auto& [part, count] : _parts) _player.Give({CostHelper::ConvertCostType(part), count});
    _player.Set("TempChestContent", Json::Object{{"JB", _gold},
                                                 {"XP", _chips},
                                                 {"LT", Amounts(_blueprints)},
                                                 {"DJ", Amounts(_parts)},
                                                 {"tag", _tag}});
}
