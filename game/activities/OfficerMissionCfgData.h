#pragma once

#include "game/config/ICfgData.h"

/// The stages of an event in which enemy officers are fought. There are none yet.
class OfficerMissionCfgData : public ICfgData {
public:
    void LoadConfig() override {}
};

class ColSatoMissionCfgData : public OfficerMissionCfgData {};
class LtGenVictorMissionCfgData : public OfficerMissionCfgData {};
