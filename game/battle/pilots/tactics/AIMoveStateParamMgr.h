#pragma once

#include <map>
#include <span>

#include "game/battle/pilots/tactics/AIMoveStateParam.h"
#include "game/config/ConfigTable.h"
#include "game/config/DataMgrSingleton.h"

/// The manoeuvres between attacks, and how much pilots like them by their level.
class AIMoveStateParamMgr : public DataMgrSingleton<AIMoveStateParamMgr> {
public:
    /// None for a manoeuvre that the table lacks.
    const AIMoveStateParam* GetParam(AIMoveStateType type) const;
    /// Draws one that suits the place, by the weights of the level. One that is far away from anybody stands
    /// in when none suits; without that, too, the answer is none.
    const AIMoveStateParam* GetParamWithout(std::span<const AIMoveStateType> ignoreList, int grade,
                                            float sqrDis, int area, float height) const;
    /// Levels count from 1.
    float GetWeightValue(AIMoveStateType type, int grade) const;
    /// How likely a pilot stays on his side of the target.
    float GetAiKeepDirProb(int aiLevel) const;
    /// How long his manoeuvres last, beside what the table says.
    float GetAiSustainScale(int aiLevel) const;

protected:
    void LoadConfig() override;

private:
    void LoadMoveStateParam();
    void LoadMoveStateWeight();
    void LoadAiEtcParam();

    std::vector<AIMoveStateParam> _moveParamList;
    std::map<AIMoveStateType, std::vector<float>> _stateWeightDic;
    std::map<int, float> _aiKeepSameDirProb;
    std::map<int, float> _aiSustainScaleDic;
};
