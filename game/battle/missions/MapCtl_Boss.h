#pragma once

#include "game/battle/missions/MapCtl_Survival.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/FigureTextureEnum.h"

/// Waves come, and with the last one a boss.
class MapCtl_Boss : public MapCtl_Survival {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void AnnounceWave() override;
    void CreateAI() override;

    /// The grade of the boss who comes with this wave; 0 for none.
    virtual int BossGrade() const { return IsLastWave() ? _bossData->bossID : 0; }
    virtual void CreateBoss();
    /// Shows what the boss says, once he is there.
    engine::Routine Talk(std::vector<DialogText> lines, FigureTextureEnum boss);

    engine::Text _bossName;

private:
    const Map_BossData* _bossData = nullptr;
};
