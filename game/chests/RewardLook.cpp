/*
 * Turns a reward into what a page shows of it: name, description, picture and worth. The code in
 * k1 selects an entry of Kinds, whose function builds the look, mostly from the detail in k2. The
 * same table decides which kinds are known and breaks ties when rewards are sorted, so its order
 * matters as much as its content. A code outside the table gets a default look: empty texts and
 * common worth.
 */
#include "game/chests/RewardLook.h"

#include <algorithm>

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"

using namespace engine;

namespace {

RewardWorth WorthOf(CostType type) {
    switch (type) {
        case CostType::T1:
        case CostType::A2:
        case CostType::B2:
        case CostType::C2:
        case CostType::D2:
            return RewardWorth::Uncommon;
        case CostType::diamond:
        case CostType::AX:
        case CostType::A3:
        case CostType::B3:
        case CostType::C3:
        case CostType::D3:
            return RewardWorth::Rare;
        default:
            // Types not listed above are common, unless their category is that of prototype
            // modules.
            return CostHelper::GetCostCategory(type) == CostCategory::PrototypeModules ? RewardWorth::Rare
                                                                                       : RewardWorth::Common;
    }
}

/// The look of a currency, which is the kind itself, or of a part or material, which has a name of its own.
RewardLook OfCost(const RewardContentItem& reward) {
    // When k2 is empty, the kind in k1 is itself the name of the currency; otherwise k2 names the
    // part or material.
    const CostType type = CostHelper::ConvertCostType(
        CostHelper::UnifyCostTypeName(reward.k2.IsEmpty() ? reward.k1 : reward.k2));
    // A name that converts to no cost type gets the default look, as an unknown kind does.
    if (type == CostType::none) return {};
    const Text icon = type == CostType::gold      ? UIDataUtils::GetGoldSprite("1")
                      : type == CostType::diamond ? UIDataUtils::GetIAPDiamondSprite(1)
                                                  : Text(UIDataUtils::GetCostSprite(type));
    return {.name = LocalizeUtils::GetCostTypeName(type),
            .intro = LocalizeUtils::GetCostTypeDesc(type),
            .icon = icon,
            .worth = WorthOf(type),
            .cost = type};
}

RewardLook OfWeapon(const RewardContentItem& reward) {
    return {.name = LocalizeUtils::GetWeaponName(reward.k2),
            .intro = LanguageManager::GetValue("AmmunitionIntro"),
            .icon = UIDataUtils::GetWeaponSprite(reward.k2),
            .worth = RewardWorth::Uncommon};
}

/// The look of a festival's goods, such as "_R-Firework".
RewardLook OfGoods(const RewardContentItem& reward) {
    // The intro isn't set here and stays empty, so a page has to cope with a look without one.
    return {.name = LocalizeUtils::GetOARewardName(reward.k2),
            .icon = UIDataUtils::GetActivityRewardIcon(reward.k2),
            .worth = RewardWorth::Uncommon};
}

RewardLook OfEquipment(const RewardContentItem& reward) {
    // The worth follows from the level inside the record's name: 3 and above is epic, 2 is rare,
    // and anything lower is uncommon.
    const auto piece = EquipmentRecordIndexDetail::DissectToDetail(reward.k2);
    const RewardWorth worth = piece.level >= 3   ? RewardWorth::Epic
                              : piece.level == 2 ? RewardWorth::Rare
                                                 : RewardWorth::Uncommon;
    return {.name = LocalizeUtils::GetEquipmentName(piece),
            .intro = LocalizeUtils::GetEquipmentEffect(piece),
            .icon = UIDataUtils::GetEquipmentIcon(piece),
            .worth = worth};
}

RewardLook OfBlueprint(const RewardContentItem& reward) {
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(reward.k2);
    // The first test compares by order, so this relies on PlaneCategory placing S and whatever
    // ranks above it at the end. The categories A and B are tested by equality, and the rest fall
    // through to uncommon.
    const RewardWorth worth = category >= PlaneCategory::S   ? RewardWorth::Legendary
                              : category == PlaneCategory::A ? RewardWorth::Epic
                              : category == PlaneCategory::B ? RewardWorth::Rare
                                                             : RewardWorth::Uncommon;
    return {.name = LocalizeUtils::GetPlaneFullName(reward.k2),
            .icon = UIDataUtils::GetBlueprintPlaneTexturePath(reward.k2),
            .worth = worth};
}

RewardLook OfKey(const RewardContentItem& reward) {
    return {.name = LanguageManager::GetValue("key"),
            .intro = LanguageManager::GetValue("KeyIntro"),
            .icon = "Icon_Key",
            .worth = RewardWorth::Rare};
}

RewardLook OfAvatar(const RewardContentItem& reward) {
    return {.name = LanguageManager::GetValue("Avatar"),
            .intro = LanguageManager::GetValue("AvatarIntro"),
            .icon = UIDataUtils::GetAvatarSprite(reward.k2),
            .worth = RewardWorth::Epic};
}

RewardLook OfVip(const RewardContentItem& reward) {
    return {.name = LanguageManager::GetValue("Vip"), .icon = "Icon_VIP", .worth = RewardWorth::Epic};
}

RewardLook OfPlane(const RewardContentItem& reward) {
    // Sets the plane picture and leaves the icon empty; ChestBalanceItemModel recognises a plane
    // by that picture.
    return {.name = LocalizeUtils::GetPlaneFullName(reward.k2),
            .intro = LocalizeUtils::GetPlaneIntro(reward.k2),
            .plane = UIDataUtils::GetPlaneTexturePath(reward.k2),
            .worth = RewardWorth::Legendary};
}

// Links a code to the function that builds its look. A new kind needs just an entry in Kinds, at
// the place that fits its rarity.
struct Kind {
    std::string_view code;
    RewardLook (*look)(const RewardContentItem& reward);
};
/// Among rewards of the same worth, later ones in this list are rarer.
constexpr Kind Kinds[] = {{"JB", &OfCost},   {"XP", &OfCost},   {"LJ", &OfCost},     {"DJ", &OfCost},
                          {"AX", &OfCost},   {"DD", &OfWeapon}, {"JP", &OfWeapon},   {"OA", &OfGoods},
                          {"ZS", &OfCost},   {"CKey", &OfKey},  {"E", &OfEquipment}, {"LT", &OfBlueprint},
                          {"AV", &OfAvatar}, {"VIP", &OfVip},   {"FJ", &OfPlane}};

// Returns the end of Kinds, not null, for an unknown code, so callers must compare with std::end
// before they use the result.
const Kind* Find(const Text& code) { return std::ranges::find(Kinds, std::string_view(code), &Kind::code); }

}  // namespace

RewardLook RewardLook::Of(const RewardContentItem& reward) {
    const Kind* kind = Find(reward.k1);
    return kind == std::end(Kinds) ? RewardLook() : kind->look(reward);
}

bool RewardLook::IsKnown(const Text& kind) { return Find(kind) != std::end(Kinds); }

void RewardLook::Sort(std::vector<RewardContentItem>& rewards) {
    std::ranges::stable_sort(rewards, {}, [](const RewardContentItem& reward) {
        // Worth is compared first, then the position in Kinds, as both pointers point into the
        // same array. An avatar and a VIP reward are both epic, so the VIP reward comes later
        // because its entry does; a plane follows both, being legendary. An unknown kind is common
        // and has the end pointer, which puts it behind the known common ones. Rewards equal in
        // both keep their order.
        return std::pair(Of(reward).worth, Find(reward.k1));
    });
}
