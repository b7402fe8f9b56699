/*
 * Replaces the whole table of amounts with that of a record, then announces it through RecordNews,
 * which holds the event back while an answer is being read.
 */
#include "game/player/RawMatRecordMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/player/RecordNews.h"
#include "game/store/CostHelper.h"

using namespace engine;

void RawMatRecordMgr::LoadRecord(const Text& json) {
    // A material that the new record leaves out counts as 0 from here on.
    _amounts.clear();
    const Json record = DataUtil::ParseRecord(json);
    for (const auto& [name, amount] : record.Members()) {
        const CostType type = CostHelper::ConvertCostType(name);
        if (type == CostType::none) throw Error("\"" + name + "\" is no material");
        _amounts[type] = NumberIn<int>(amount.ToText());
    }
    RecordNews::Tell(MessengerName::MSG_LoadRecord_RawMat);
}
