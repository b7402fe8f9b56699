#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// How often the player has changed his name.
class UserAliasRecordMgr : public Singleton<UserAliasRecordMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
};
