/*
 * Turns the configured content of a chest in one league into texts and list items. ChestPreview
 * holds only the two ids and asks the configuration at each call, and ListLeast() lets a
 * LeastBpItem present each guaranteed category.
 */
#include "game/chests/slots/ChestPreview.h"

#include "game/chests/ChestCfgData.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

namespace {

Text Write(const IntValueRange& range) {
    return LocalizeUtils::GetRange(Format("{0:N0}", range.min), Format("{0:N0}", range.max));
}
const ChestLeagueCfgData& Leagues() { return CfgDataCollection::GetLeagueBattleChestCfgData(); }

}  // namespace

void LeastBpItem::Show(const Text& category, int count) {
    BpName = LocalizeUtils::GetBpTypeName(category);
    Class = LocalizeUtils::GetLabelled("Class", category);
    BpIcon = UIDataUtils::GetFreeChestBlueprintIcon(category);
    BpNum = Format("x{0}", count);
    // The colour is looked up by enum, so the text of the category is converted by way of a Json
    // value.
    BpColor = UIDataUtils::GetBlueprintCategoryIconColor(RequireValue<PlaneCategory>(Json(category)));
    // Items are reused, and the bubble may have switched this one off.
    Active = true;
}

Text ChestPreview::Gold() const {
    return Write(Leagues().GetRewardGoldAmountRangeByLeague(_league, _chestId));
}
Text ChestPreview::Chips() const {
    return Write(Leagues().GetRewardChipAmountRangeByLeague(_league, _chestId));
}
Text ChestPreview::Blueprints() const {
    return std::to_string(Leagues().GetRewardBlueprintAmountByLeague(_league, _chestId));
}

int ChestPreview::ListLeast(UIBinding::Collection<LeastBpItem>& items) const {
    int count = 0;
    // With three categories, items 0 to 2 are filled and 3 is returned, which is also the index of
    // the first item left untouched.
    for (const auto& [category, amount] :
         CfgDataCollection::GetChestCfgData().CalcAtLeastRewardBlueprint(_chestId, _league))
        UIBinding::UIBindingHelper::GetItem(count++, items)->Show(category, amount);
    return count;
}
