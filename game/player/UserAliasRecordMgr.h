#pragma once

#include "engine/core/Text.h"
#include "game/player/PlayerRecord.h"

/// Counts how often the player has changed his name. The first change is free.
class UserAliasRecordMgr : public PlayerRecord<UserAliasRecordMgr> {
public:
    int ChangeTime = 0;

    /// Reads a record such as {"changed": 1}. A value that is no number is an error.
    void LoadRecord(const engine::Text& json);
    bool CanUserAliasChange() const { return ChangeTime < 1; }
    void SetUserAliasChanged() { ++ChangeTime; }
};
