/*
 * Fills the bound properties of one reward from its RewardLook. Show must come before CountUp,
 * which animates the amount of the stored reward.
 */
#include "game/chests/pages/ChestBalanceItemModel.h"

#include "game/chests/RewardLook.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

void ChestBalanceItemModel::Show(const RewardContentItem& reward) {
    // Stored first, because ShowAmount reads the kind from it.
    _reward = reward;
    const RewardLook look = RewardLook::Of(reward);
    Icon = UIDataUtils::EmptySprite;  // for rewards without a picture
    Icon = look.icon;
    FJIcon = look.plane;
    IsFJ = !look.plane.IsEmpty();
    WorthColor = UIDataUtils::GetWorthColor(look.worth);
    IsBlueprint = reward.k1 == "LT";
    // For other kinds the sprite keeps its earlier value, so it means something only while
    // IsBlueprint is true.
    if (IsBlueprint)
        CategorySprite =
            UIDataUtils::GetBlueprintCategoryIcon(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(reward.k2));
    ShowAmount(reward.amount);
}

void ChestBalanceItemModel::CountUp() {
    _counting = Tween::Between(this, 0, _reward.amount, [this](int now) { ShowAmount(now); }, 0.6f);
}

void ChestBalanceItemModel::ShowAmount(int amount) {
    Num = Format("x{0:N0}", amount);
    // VIP rewards are counted in days; 0 and 1 take the singular.
    if (_reward.k1 != "VIP") return;
    Num = Num + LanguageManager::GetLanguageSpace() + LanguageManager::GetValue(amount < 2 ? "DAY" : "DAYS");
}
