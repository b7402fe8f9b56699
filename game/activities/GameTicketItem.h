#pragma once

#include "game/common/DataUtil.h"

/// The entry fee of a battle event. A run begins each time the player joins.
struct GameTicketItem {
    bool firstFree = false;  // whether the first run of each period costs nothing
    Cost price;
    engine::Json oriParam;  // the row of the table

    // A run ends after so many victories, or so many defeats.
    int Victories() const { return DataUtil::TryGetInt(oriParam, "suc", 0); }
    int Defeats() const { return DataUtil::TryGetInt(oriParam, "fai", 0); }

    engine::Text ToString() const {
        return engine::Format("[GameTicketItem: firstFree={0}, price={1}, oriParam={2}]", firstFree,
                              price.ToString(), oriParam.Write());
    }
};
