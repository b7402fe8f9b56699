/*
 * Takes stock of what the player owns, in two ways. Now reduces it to gold, diamonds and the gold
 * value of other things, so that two moments can be subtracted and Worth can give one sum. All and
 * List keep every entry under its name instead, which shows exactly what differs. Both ways read
 * the current profiles and record managers, and change nothing in the result afterwards.
 */
#include "tests/pilots/Belongings.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/reflect/ClassInfo.h"
#include "game/chests/BattleChestProfile.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/UtilArgs.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/operations/MiscResProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace {

double GoldForDiamonds(double diamonds) { return UtilArgs::Inst()->DM_Gold * diamonds; }

double WorthOfBlueprints() {
    constexpr int Price = 3;  // times what one gets for one too many, as in tools/balance/market.py
    StringIntDictionary blueprints;
    BlueprintRecordMgr::Inst()->BackupBlueprint(blueprints);
    double worth = 0;
    for (const auto& [plane, amount] : blueprints) {
        const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane);
        // With an exchange value of 50 gold, two blueprints of a plane count as 3 * 2 * 50 = 300.
        worth += Price * amount * PlaneUpgradeDataMgr::Inst()->GetExchageGold(category);
    }
    return worth;
}

}  // namespace

Belongings Belongings::Now() {
    constexpr int KeyWorth = 250, GoodsWorth = 100;  // as in tools/balance/activities.py
    const UserProfile& profile = *UserProfile::Inst();
    // Diamonds stay in their own unit here; Worth converts them, so they must not be added to
    // things as well.
    Belongings all{static_cast<double>(profile.Gold()), static_cast<double>(profile.Diamond())};
    all.things = WorthOfBlueprints() + KeyWorth * ProfileMgr::BattleChestProfile().GetOwnKeyAmt() +
                 GoodsWorth * MiscResProfile::Inst()->GetResAmount("_R-Firework");
    // Walks the numeric values from A1 to T1, so whatever CostType has between these two is
    // counted, apart from AX.
    for (int type = static_cast<int>(CostType::A1); type <= static_cast<int>(CostType::T1); ++type) {
        const auto resource = static_cast<CostType>(type);
        if (resource == CostType::AX) continue;  // nothing stands in for it
        // A resource is worth the diamonds that the game would ask for if the owned amount were
        // missing, turned into gold.
        all.things +=
            GoldForDiamonds(CostHelper::CalDiamondForMissing(resource, CostHelper::GetOwnVal(resource)));
    }
    return all;
}

// With 100 gold to a diamond, 1000 gold, 5 diamonds and things worth 300 make 1800.
double Belongings::Worth() const { return gold + GoldForDiamonds(diamonds) + things; }

OrderedMap<Text, int> Belongings::All() {
    OrderedMap<Text, int> all{{"experience", UserProfile::Inst()->Exp()},
                              {"keys", ProfileMgr::BattleChestProfile().GetOwnKeyAmt()},
                              {"fireworks", MiscResProfile::Inst()->GetResAmount("_R-Firework")}};
    // Costs of which the player has none are left out, unlike the three entries above and the
    // weapons below, which appear even at 0.
    for (const EnumValue& type : EnumInfo::Of(typeid(CostType))->values)
        if (const int owned = CostHelper::GetOwnVal(static_cast<CostType>(type.value)); owned != 0)
            all[type.name] = owned;
    StringIntDictionary blueprints;
    BlueprintRecordMgr::Inst()->BackupBlueprint(blueprints);
    // The prefix keeps a plane's blueprints apart from the plane itself, whose entry holds its
    // level.
    for (const auto& [plane, amount] : blueprints) all["blueprints of " + plane] = amount;
    for (const Text& plane : PlaneRecordMgr::Inst()->GetOwnedPlanes())
        all[plane] = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane);
    for (const char* weapon : {"M2", "M3", "M4", "M5", "C2", "C3", "C4", "C5"})
        all[weapon] = WeaponRecordHelper::GetAmountLeft(weapon);
    return all;
}

Text Belongings::List() {
    std::vector<Text> all;
    for (const auto& [name, amount] : All()) all.push_back(Format("{0}: {1}", name, amount));
    // Sorting makes the text independent of the order in which the managers list things, so equal
    // belongings give equal texts.
    std::ranges::sort(all);
    return Join(all, ", ");
}
