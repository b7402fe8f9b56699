#pragma once

#include "game/battle/missions/MapModeBasicCtl.h"
#include "game/config/AiWave.h"

/// Computer pilots come wave after wave.
class MapCtl_Survival : public MapModeBasicCtl {
protected:
    const Map_BasicLevelData* InitLevelData() override;
    void Begin() override;
    void OnAIDestroy() override;

    virtual void ShowWave(int wave) const;
    virtual void AnnounceWave();
    virtual void CreateAI();
    /// Runs when all enemies of a wave are shot down.
    virtual void PassWave();
    void AwaitNextWave();

    bool IsLastWave() const { return _currentWave == MaxWave(); }
    int MaxWave() const { return static_cast<int>(_waveList->size()); }

    const std::vector<AiWave>* _waveList = nullptr;
    int _currentWave = 0;  // the first is 1

private:
    void NextWave();

    bool _isWaveThere = false;
};
