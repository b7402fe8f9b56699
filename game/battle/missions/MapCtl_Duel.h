#pragma once

#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MapModeBasicCtl.h"

/// One rival, and as many planes for him as for the player.
class MapCtl_Duel : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void CreatePlayer() override;
    void Timeout() override;
    void OnAIDestroy() override;
    void OnPlayerDestroy() override;

private:
    void CreateNPC();
    void RefreshFightStatus() const;
    int PlanesEach() const { return _duelData->revivalTimes + 1; }

    const Map_DuelData* _duelData = nullptr;
    // Planes shot down by the player and by his rival.
    int _playerScore = 0;
    int _aiScore = 0;
};
