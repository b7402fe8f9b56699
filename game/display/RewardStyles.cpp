/*
 * Turns reward keys from tables into the pictures, names, scales and colours that pages show, and
 * into SignInData objects. RewardKey splits a key, then IconOf, NameOf and ScaleOf each choose by
 * its kind, with sprite names from UIDataUtils and texts from LocalizeUtils or LanguageManager.
 * For a day's sign-in reward, GetSignInData parses the table's text into an object that keeps the
 * whole key in Id, and GetSignInItemStyle reads that Id again to build the look. No state is kept
 * between calls.
 */
#include "game/display/RewardStyles.h"

#include "engine/core/Error.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/RewardKey.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"
#include "game/store/SupplyBoxObject.h"
#include "game/tasks/SignInData.h"

using namespace engine;

namespace {

using Piece = RewardKey::Piece;

// Text that ReadNumber can't read counts as 0.
int NumberIn(const Text& text) { return ReadNumber<int>(text).value_or(0); }

Text IconOf(const RewardKey& key) {
    if (key.kind == "R") return UIDataUtils::GetCostSprite(CostHelper::UnifyCostTypeName(key.choice));
    if (key.kind == "MK" && key.IsAny()) return "PM_Random";
    if (key.kind == "MK" && key.IsOne()) return UIDataUtils::GetCostSmallSprite(key.code);
    // "LJ-LV-2" gives "Parts_Random_02".
    if (key.kind == "LJ" && key.IsAny()) return "Parts_Random_0" + key.code;
    if (key.kind == "LJ" && key.IsOne()) return UIDataUtils::GetCostSprite(key.code);
    if (key.kind == "LT" && key.IsAny()) return UIDataUtils::GetFreeChestBlueprintIcon(key.code);
    if (key.kind == "LT" && key.IsOne()) return UIDataUtils::GetBlueprintPlaneTexturePath(key.code);
    if (key.kind == "_R") return UIDataUtils::GetOAPremiumIcon(key.choice);
    if (key.IsWeapon()) return UIDataUtils::GetWeaponSprite(key.Weapon());
    if (key.kind == "BX") return UIDataUtils::GetChestIcon(NumberIn(key.choice));
    if (key.kind == "VIP") return "Icon_VIP";
    if (key.kind == "AV") return UIDataUtils::GetAvatarSprite(key.choice);
    if (key.kind == "CKey") return "Icon_Key";
    // A kind without a branch has no icon. Equipment comes last because its choice, such as "C_2",
    // must first be parsed into type and level.
    if (key.kind != "E") return "";
    const Piece piece(key.choice);
    return piece.type == EquipmentType::none ? "" : UIDataUtils::GetEquipmentIcon(piece.type, piece.level, 0);
}

// Takes the whole id beside the parsed key, because GetOARewardName parses keys itself and serves
// the kinds without a rule of their own here.
Text NameOf(const RewardKey& key, const Text& id) {
    if (key.kind == "MK" && key.IsAny()) return LanguageManager::GetValue("MK");
    if (key.kind == "LJ" && key.IsAny())
        return key.code == "1"   ? LanguageManager::GetValue("CommonGear")
               : key.code == "2" ? LanguageManager::GetValue("CompositeGear")
               : key.code == "3" ? LanguageManager::GetValue("SuperGear")
                                 : "";
    if (key.kind == "FJ" || (key.kind == "LT" && key.IsOne()))
        return LocalizeUtils::GetPlaneFullName(key.code);
    if (key.kind == "BX") return LocalizeUtils::GetFightChestName(NumberIn(key.choice));
    return LocalizeUtils::GetOARewardName(id);
}

float ScaleOf(const RewardKey& key) {
    // The choice is unified first, so that every spelling of gold that CostHelper knows gets the
    // smaller scale.
    if (key.kind == "R") return CostHelper::UnifyCostTypeName(key.choice) == "gold" ? 0.8f : 1;
    if (key.kind == "MK") return 2;
    if (key.IsWeapon()) return 0.45f;
    if (key.kind == "FJ") return 0.7f;
    if (key.kind == "CKey") return 1.5f;
    return key.kind == "E" || (key.kind == "LT" && key.IsOne()) ? 0.5f : 1;
}

/// Creates a SignInData of a subclass with this value in the field.
template <class Data, class Value>
std::unique_ptr<SignInData> With(Value Data::* field, const std::type_identity_t<Value>& value) {
    // type_identity_t keeps the value out of template deduction, so Value comes from the field
    // alone and the argument converts to the field's type.
    auto data = std::make_unique<Data>();
    data.get()->*field = value;
    return data;
}

// Chooses the subclass by the key's first field and fills it from the last one: "LT-ID-C01"
// arrives as "LT" and "C01". The kinds made without a value keep their details only in the Id that
// GetSignInData sets. A new kind needs a branch here, or its sign-in rewards throw.
std::unique_ptr<SignInData> NewSignInData(const Text& kind, const Text& what) {
    if (kind == "R")
        return With(&CostSignInData::CostType,
                    CostHelper::ConvertCostType(CostHelper::UnifyCostTypeName(what)));
    if (kind == "BX") return With(&BoxSignInData::ChestId, NumberIn(what));
    if (kind == "JP" || kind == "DD") return With(&WeaponSignInData::WeaponId, what);
    if (kind == "VIP") return With(&VipSignInData::VipDay, NumberIn(what));
    if (kind == "E") {
        const Piece piece(what);
        auto data = std::make_unique<EquipmentSignInData>();
        data->equipType = piece.type;
        data->level = piece.level;
        return data;
    }
    if (kind == "MK") return std::make_unique<MKSignInData>();
    if (kind == "LT") return std::make_unique<BlueprintSignInData>();
    if (kind == "LJ") return std::make_unique<PartSignInData>();
    if (kind == "CKey") return std::make_unique<ChestKeySignInData>();
    if (kind == "FJ") return std::make_unique<FJSignInData>();
    Log::Info("签到元素缺失：" + kind);
    throw Error("there is no reward of the kind " + kind);
}

// Maps the part of a chest key before the hyphen to a box class, for AdaptChestToSupplyBox.
constexpr std::pair<std::string_view, SupplyBox_Market_Class> BoxClasses[] = {
    {"Pay", SupplyBox_Market_Class::Pay},   {"T", SupplyBox_Market_Class::T},
    {"P", SupplyBox_Market_Class::P},       {"C", SupplyBox_Market_Class::Cannon},
    {"M", SupplyBox_Market_Class::Missile}, {"BP", SupplyBox_Market_Class::CAD},
    {"E", SupplyBox_Market_Class::E},       {"R", SupplyBox_Market_Class::R},
};

}  // namespace

Color RewardStyles::GetWorthColor(RewardWorth worth) {
    // The worth's number is the index, so the colours must keep the order of RewardWorth and cover
    // each of its values.
    constexpr Color colors[] = {Color32{169, 186, 203}, Color32{61, 187, 98}, Color32{47, 143, 232},
                                Color32{142, 92, 240}, Color32{255, 197, 51}};
    return colors[static_cast<size_t>(worth)];
}

Text RewardStyles::GetActivityRewardIcon(const Text& rewardKey) { return IconOf(RewardKey(rewardKey)); }

Text RewardStyles::GetFreeChestRewardIcon(const Text& rewardType) {
    if (rewardType == "trunk") return UIDataUtils::GetChestIcon(61);
    // Field 1 of "BP-C01" is the plane code "C01"; the icon depends only on that plane's category.
    if (rewardType.Str().starts_with("BP-"))
        return UIDataUtils::GetFreeChestBlueprintIcon(
            PlaneEtcInfoMgr::Inst()->GetPlaneCategory(Split(rewardType, '-')[1]));
    return UIDataUtils::GetCostSprite(rewardType);
}

RewardStyles::IconStyle RewardStyles::GetBattleActivityStageRewardIcon(const Text& kind, const Text& which) {
    if (kind == "BP") return {UIDataUtils::GetFreeChestBlueprintIcon(which), 0.75f * Vector3::One};
    if (kind == "CKey") return {"Icon_Key"};
    // Unifying comes before the comparison below, which knows only the names "gold" and "diamond".
    // Other currencies are drawn at three quarters of the size.
    const Text cost = CostHelper::UnifyCostTypeName(kind);
    return {UIDataUtils::GetCostSprite(cost),
            (cost == "gold" || cost == "diamond" ? 1 : 0.75f) * Vector3::One};
}

std::unique_ptr<SignInData> RewardStyles::GetSignInData(int schemeId, int day, const Text& reward) {
    // "LT-ID-C01:5" splits into the key "LT-ID-C01" and the amount 5; the key's first and last
    // fields, "LT" and "C01", then choose and fill the object.
    const auto parts = Split(reward, ':');
    const auto fields = Split(parts.front(), '-');
    auto data = NewSignInData(fields.front(), fields.back());
    data->SchemeId = schemeId;
    data->Id = parts.front();
    data->Amount = NumberIn(parts.back());
    data->Day = day;
    return data;
}

RewardStyles::SignInItemStyle RewardStyles::GetSignInItemStyle(const SignInData& reward) {
    const RewardKey key(reward.Id);
    // Starts from the general rules for the kind; the lines below then override single fields.
    SignInItemStyle style{
        .icon = IconOf(key), .name = NameOf(key, reward.Id), .iconScale = ScaleOf(key) * Vector3::One};
    if (key.IsWeapon()) style.iconAngle = {0, 0, 60};
    if (key.kind == "BX") style.iconScale = {0.3f, 0.3f, 0.2f};
    // IconOf has no sprite for this kind, so the plane's texture is what gets shown.
    if (key.kind == "FJ") style.planeTexture = UIDataUtils::GetPlaneTexturePath(key.code);
    // Stays empty for other kinds, so neither currency branch below can match them.
    const Text cost = key.kind == "R" ? CostHelper::UnifyCostTypeName(key.choice) : "";
    if (cost == "gold") {
        style.icon = UIDataUtils::GetGoldSprite("1");
        style.amountColor = Color32{255, 230, 95};
    } else if (cost == "diamond") {
        style.icon = UIDataUtils::GetIAPDiamondSprite(1);
        style.amountColor = Color32{255, 125, 210};
    }
    return style;
}

std::vector<SupplyBoxObject> RewardStyles::AdaptChestToSupplyBox(const OrderedMap<Text, int>& content) {
    std::vector<SupplyBoxObject> boxes;
    for (const auto& [key, amount] : content) {
        const auto fields = Split(key, '-');
        // A key without a hyphen, such as a plain currency, has no second field to read and is
        // skipped.
        if (fields.size() < 2) continue;
        const auto* known = std::ranges::find(BoxClasses, fields[0].Str(),
                                              &std::pair<std::string_view, SupplyBox_Market_Class>::first);
        // An unknown prefix still yields a box, with the class None, so its code and amount are
        // not lost.
        boxes.push_back({known == std::end(BoxClasses) ? SupplyBox_Market_Class::None : known->second,
                         fields[1], amount});
    }
    return boxes;
}
