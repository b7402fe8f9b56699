/*
 * Collects rewards in one JSON object, by code and partly by name, and pays them out to a player.
 * The Add functions fill the object, and GiveTo walks through it and passes each entry to the
 * helper that its code calls for. Rewards reach the player only in GiveTo. It leaves the content
 * unchanged, so the caller can still show it afterwards, but a second call would give everything
 * again.
 */
#include "localserver/player/Reward.h"

#include "engine/core/Error.h"
#include "engine/data/Numbers.h"
#include "engine/maths/Maths.h"
#include "game/chests/BattleChestProfile.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/UtilArgs.h"
#include "game/social/AvatarCfgData.h"
#include "game/store/CostHelper.h"
#include "localserver/equipment/Equipment.h"
#include "localserver/player/Avatars.h"

using namespace engine;

namespace {

void GivePlane(Player& player, const Text& planeCode) {
    if (player.OwnsPlane(planeCode))
        return player.Give({CostType::diamond, ChestCfgData::ExchangePlaneToDiamond});
    player.AddPlane(planeCode);
}

void GiveEquipment(Player& player, const Text& piece, int amount) {
    for (int i = 0; i < amount; ++i) Equipment::Store(player, piece);
}

void GiveKeys(Player& player, int amount) {
    // This is a copy, so without the Set below the new keys would be lost.
    auto chests = player.Get<BattleChestProfile>();
    chests.AddKeys(amount);
    player.Set(chests);
}

// Currencies are tried first: under "DJ" the name says which one it is, otherwise the code does.
// An unknown code throws, and by then GiveTo has already given the entries before it.
void Give(Player& player, std::string_view code, const Text& name, int amount) {
    const CostType resource =
        CostHelper::ConvertCostType(code == "DJ" ? name : CostHelper::UnifyCostTypeName(code));
    if (resource != CostType::none) return player.Give({resource, amount});
    if (code == "LT") {
        // Adds first, so that the exchange can count the new blueprints among those that are too
        // many.
        player.AddBlueprints(name, amount);
        return player.ExchangeExtraBlueprints(name);
    }
    if (code == "E") return GiveEquipment(player, name, amount);
    if (code == "DD" || code == "JP") return player.AddWeapons(name, amount);
    if (code == "OA") return player.AddGoods(name, amount);
    if (code == "CKey") return GiveKeys(player, amount);
    // The amount counts days: 3 of them are 259200 seconds.
    if (code == "VIP") return player.ProlongVip(86400.0 * amount);
    throw Error("rewards of the kind " + std::string(code) + " cannot be given yet");
}

}  // namespace

Text Reward::Useful(const Player& player, const Text& promised) {
    if (!promised.Str().starts_with("T1:") || player.HasToLearn()) return promised;
    const auto chips = static_cast<float>(DataUtil::ParseCost(promised, ':').costValue);
    // Were DM_Gold 100 and DM_T1 5, "T1:11" would become "gold:220". The chips are a float, so
    // nothing is cut off before the rounding.
    return Format("gold:{0}", RoundToInt(chips * UtilArgs::Inst()->DM_Gold / UtilArgs::Inst()->DM_T1));
}

void Reward::Add(std::string_view code, int amount) {
    if (amount > 0) _content.Set(code, DataUtil::TryGetInt(_content, code, 0) + amount);
}

void Reward::Add(std::string_view code, std::string_view name, int amount) {
    if (amount <= 0) return;
    // The inner object is changed as a copy and then put back: with {"LT": {"C01": 3}}, 2 more of
    // C01 make 5.
    Json named = _content[code];
    named.Set(name, DataUtil::TryGetInt(named, name, 0) + amount);
    _content.Set(code, std::move(named));
}

// "AV" holds one id and no amount, so a second new avatar would replace the first. Whether he has
// it is asked of the player, not of the rewards collected so far.
void Reward::AddAvatar(Player& player, const Text& id) {
    const Cost price = CfgDataCollection::GetAvatarCfgData().GetPrice(id);
    if (Avatars(player).Has(id))
        Add(price.costType == CostType::diamond ? "ZS" : "JB", price.costValue);
    else
        _content.Set("AV", ReadNumber<int>(id).value_or(0));
}

// "FJ" and "AV" come first because their values are ids; read as amounts they would go wrong in
// Give.
void Reward::GiveTo(Player& player) const {
    for (const auto& [code, value] : _content.Members())
        if (code == "FJ")
            GivePlane(player, value.ToText());
        else if (code == "AV")
            Avatars(player).Add(value.ToText());
        else if (value.Is<Json::Object>())
            for (const auto& [name, amount] : value.Members())
                Give(player, code, name, DataUtil::TryGetInt(value, name, 0));
        else
            Give(player, code, {}, DataUtil::TryGetInt(_content, code, 0));
}
