#pragma once

#include <map>
#include <span>

#include "game/battle/pilots/tactics/AIMoveStateParam.h"
#include "game/config/ConfigTable.h"
#include "game/config/DataMgrSingleton.h"

/// Knows the manoeuvres between attacks, and how often pilots of each level choose them.
class AIMoveStateParamMgr : public DataMgrSingleton<AIMoveStateParamMgr> {
public:
    /// None for a manoeuvre that the table lacks.
    const AIMoveStateParam* GetParam(AIMoveStateType type) const;
    /// Draws a manoeuvre that suits the place, by the weights of the level. When none suits, the answer is
    /// one for places far away from any target, or none if there is no such manoeuvre.
    const AIMoveStateParam* GetParamWithout(std::span<const AIMoveStateType> ignoreList, int grade,
                                            float sqrDis, int area, float height) const;
    /// The weight of a manoeuvre. Levels count from 1.
    float GetWeightValue(AIMoveStateType type, int grade) const;
    /// The probability that a pilot stays on his side of the target.
    float GetAiKeepDirProb(int aiLevel) const;
    /// By how much the level multiplies the duration of manoeuvres.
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
