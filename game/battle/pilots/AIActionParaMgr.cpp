/*
 * Loads the table of pilot abilities and finds the entry of a grade by a linear search.
 */
#include "game/battle/pilots/AIActionParaMgr.h"

#include <algorithm>

#include "game/common/DataAsset.h"

void AIActionParaMgr::LoadConfig() {
    _actionData = FindDataAsset<AIActionData>("AIActionData");
    if (_actionData->Paras.empty()) _actionData->Paras.emplace_back();  // stands in for missing grades
}

const AIActionPara& AIActionParaMgr::GetAIActionPara(int aiID) const {
    const auto& paras = _actionData->Paras;
    const auto found = std::ranges::find(paras, aiID, &AIActionPara::aiID);
    // front() needs an entry, which LoadConfig provides even for an empty table.
    return found != paras.end() ? *found : paras.front();
}
