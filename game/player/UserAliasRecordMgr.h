#pragma once

#include "engine/core/Text.h"
#include "game/player/PlayerRecord.h"

/// How often the player has changed his name. The first time is free.
class UserAliasRecordMgr : public PlayerRecord<UserAliasRecordMgr> {
public:
    int ChangeTime = 0;

    /// {"changed": 1}. An error when that is no number.
    void LoadRecord(const engine::Text& json);
    bool CanUserAliasChange() const { return ChangeTime < 1; }
    void SetUserAliasChanged() { ++ChangeTime; }
};
