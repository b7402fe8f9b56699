#pragma once

#include "game/common/DataUtil.h"

/// What it costs to take part in a battle event. Each time the player joins, a run begins.
struct GameTicketItem {
    bool firstFree = false;  // the first run of each period
    Cost price;
    engine::Json oriParam;  // the row as it stands in the table

    // Whichever comes first ends a run.
    int Victories() const { return DataUtil::TryGetInt(oriParam, "suc", 0); }
    int Defeats() const { return DataUtil::TryGetInt(oriParam, "fai", 0); }

    engine::Text ToString() const {
        return engine::Format("[GameTicketItem: firstFree={0}, price={1}, oriParam={2}]", firstFree,
                              price.ToString(), oriParam.Write());
    }
};
