#include "game/player/RawMatRecordMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/store/CostHelper.h"

using namespace engine;

void RawMatRecordMgr::LoadRecord(const Text& json) {
    _amounts.clear();
    const Json record = DataUtil::ParseRecord(json);
    for (const auto& [name, amount] : record.Members()) {
        const CostType type = CostHelper::ConvertCostType(name);
        if (type == CostType::none) throw Error("\"" + name + "\" is no material");
        _amounts[type] = NumberIn<int>(amount.ToText());
    }
    Messenger::Broadcast(MessengerName::MSG_LoadRecord_RawMat);
}
