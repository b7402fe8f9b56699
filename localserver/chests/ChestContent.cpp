/*
 * Draws what a chest holds and hands it to the player. Each constructor collects its draws in
 * _reward and notes the chest's origin in _source. Open then gives the reward and returns its
 * description together with the origin, and Give also stores that description in the player's
 * record until Forget removes it. Call Open or Give once for an object, since each call gives the
 * reward again.
 */
#include "localserver/chests/ChestContent.h"

#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/RandomUtils.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "localserver/equipment/Equipment.h"
#include "localserver/equipment/NewEquipment.h"
#include "localserver/hangar/SuitablePlanes.h"
#include "localserver/player/Avatars.h"

using namespace engine;

namespace {

constexpr const char* ContentKey = "TempChestContent";

// Range leaves out its upper end, so the + 1 lets max itself come: {1, 3} yields 1, 2 or 3.
int Draw(const IntValueRange& range) { return Random::Shared().Range(range.min, range.max + 1); }

template <class T>
const T& Draw(const std::vector<T>& values) {
    // The index is checked, so an empty list ends in an exception.
    return values.at(static_cast<size_t>(Draw({0, static_cast<int>(values.size()) - 1})));
}

/// How many "A1" a part is worth: "A3" is worth a hundred.
int WorthOf(const Text& part) {
    // The last character is the grade. For "A3" the loop runs with '1' and '2' and multiplies
    // twice; for "A1" it doesn't run, and the worth stays 1.
    int worth = 1;
    for (char grade = '1'; grade < part.Str().back(); ++grade) worth *= CostHelper::ExchangeValue();
    return worth;
}

Text DrawWeapon(WeaponType type) {
    std::vector<Text> weapons = WeaponPropertyMgr::Inst()->GetWeaponCodeList(type);
    // Weapons that have no price or cost nothing are not drawn.
    std::erase_if(weapons, [](const Text& weapon) {
        const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(weapon);
        return !price || price->IsFree();
    });
    return Draw(weapons);
}

EquipmentType DrawEquipmentType() {
    // Relies on none standing behind the real types: the range ends just below it, so a type added
    // after none would not be drawn.
    return static_cast<EquipmentType>(Draw({0, static_cast<int>(EquipmentType::none) - 1}));
}

}  // namespace

// Starts from the reward that comes along and adds the chest's own content. Gold, chips and the
// value of the parts are drawn from ranges for this league and chest, while the number of
// blueprints is fixed.
ChestContent::ChestContent(Player& player, int chestId, int league, std::string_view tag, Reward with)
    : _player(player), _chestId(chestId), _reward(std::move(with)), _source(Json::Object{{"tag", tag}}) {
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    _reward.Add("JB", Draw(leagues.GetRewardGoldAmountRangeByLeague(league, chestId)));
    _reward.Add("XP", Draw(leagues.GetRewardChipAmountRangeByLeague(league, chestId)));
    DrawBlueprints(leagues.GetRewardBlueprintAmountByLeague(league, chestId));
    DrawParts(Draw(leagues.GetRewardPartValueRangeByLeague(league, chestId)));
    DrawFinds();
}

// The amounts are taken as they have grown, without a draw, and this chest has no parts.
ChestContent::ChestContent(Player& player, int chestId, const ModeChestCfgContent& grown,
                           std::string_view event)
    : _player(player), _chestId(chestId), _source(Json::Object{{"tag", "act"}, {"@m", event}}) {
    _reward.Add("JB", grown.goldNum);
    _reward.Add("XP", grown.chipNum);
    DrawBlueprints(grown.blueprintNum);
    DrawFinds();
}

ChestContent::ChestContent(Player& player, int chestId, const TeamChestRewardCfgItem& level)
    : _player(player), _chestId(chestId), _source(Json::Object{{"tag", "team"}}) {
    _reward.Add("JB", level.goldAmt);
    _reward.Add("XP", level.chipAmt);
    DrawBlueprints(level.bpAmt);
    DrawParts(level.partVal);
    DrawFinds();
}

/// Draws the blueprints that the chest promises for each category. The rest makes up whole levels for planes
/// that suit the player.
void ChestContent::DrawBlueprints(int amount) {
    // One object serves all draws of the chest. The player doesn't have the drawn blueprints yet,
    // so add reports them with Expect, and it also lowers the amount that is still to be drawn.
    SuitablePlanes planes(_player);
    const auto add = [&](const PlaneEtcInfo& plane, int count) {
        _reward.Add("LT", plane.ID, count);
        planes.Expect(plane, count);
        amount -= count;
    };
    for (const auto& [name, count] :
         CfgDataCollection::GetChestCfgData().CertainBlueprints(_chestId, amount)) {
        PlaneCategory category{};
        FromText(TypeOf<PlaneCategory>(), &category, name);
        add(planes.Draw(category), count);
    }
    // With 7 left and a plane that needs 5 for its level, that plane gets 5 and the next one at
    // most 2. Each round has to take at least one blueprint for the loop to end, so
    // BlueprintsForLevel must be above 0.
    while (amount > 0) {
        const PlaneEtcInfo& plane = planes.Draw();
        add(plane, std::min(amount, planes.BlueprintsForLevel(plane)));
    }
}

/// Draws parts of one kind for this value. Better ones than that would buy can't come.
void ChestContent::DrawParts(int value) {
    // Both lists run in parallel: shares[i] is the weight of parts[i], so they must be filled
    // together.
    std::vector<Text> parts;
    std::vector<float> shares;
    for (const auto& [part, share] : CfgDataCollection::GetChestCfgData().ResourceShares(_chestId))
        if (WorthOf(part) <= value) {
            parts.push_back(part);
            shares.push_back(share);
        }
    // The value doesn't even buy the cheapest part, so the chest comes without parts.
    if (parts.empty()) return;
    const Text part = RandomUtils::RandomChoose(parts, shares, 1, true).at(0);
    // Whole parts only: a value of 250 buys two "A3" worth 100 each, and the remaining 50 are
    // lost. The filter above ensures that it is at least one.
    _reward.Add("DJ", part, value / WorthOf(part));
}

// Each find has its own draw, so a chest can bring several of them or none.
void ChestContent::DrawFinds() {
    for (const ChestFind& find : CfgDataCollection::GetChestCfgData().Finds(_chestId))
        if (Random::Shared().Range(0.0f, 1.0f) < find.probability) Add(find);
}

// A find that the player has no use or room for is dropped, and nothing comes in its place. A
// plane or an avatar comes once, whatever the amount says.
void ChestContent::Add(const ChestFind& find) {
    const auto& [kind, probability, amount] = find;
    if (kind == "FJ") {
        if (const PlaneEtcInfo* plane = SuitablePlanes(_player).DrawOffer()) _reward.AddPlane(plane->ID);
    } else if (kind == "AV") {
        if (const Text avatar = Avatars(_player).DrawNew(); !avatar.IsNone())
            _reward.AddAvatar(_player, avatar);
    } else if (kind == "DD") {
        _reward.Add("DD", DrawWeapon(WeaponType::Missile), amount);
    } else if (kind == "JP") {
        _reward.Add("JP", DrawWeapon(WeaponType::Cannon), amount);
    } else if (kind == "P") {
        if (_player.HasBoosts()) _reward.Add("DJ", ToText(DrawModule()), amount);
    } else if (kind.Str().starts_with("E_")) {
        // The last digit of the kind goes to DrawEquipment: "E_3" passes 3.
        if (Equipment::HasRoomFor(_player, amount))
            _reward.Add("E", DrawEquipment(DrawEquipmentType(), kind.Str().back() - '0'), amount);
    } else {
        _reward.Add(kind, amount);
    }
}

Json ChestContent::Open() {
    _reward.GiveTo(_player);
    Json content = _reward.Content();
    for (const auto& [key, value] : _source.Members()) content.Set(key, value);
    return content;
}

void ChestContent::Give() { _player.Set(ContentKey, Open()); }
void ChestContent::Forget(Player& player) { player.Forget(ContentKey); }
