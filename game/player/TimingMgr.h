#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// Times that run on the server, by name.
class TimingMgr : public Singleton<TimingMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
};
