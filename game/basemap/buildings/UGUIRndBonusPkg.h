#pragma once

#include "engine/core/Text.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// A small package on the world map. A tap picks it up.
class UGUIRndBonusPkg : public UGUIMonoContext {
public:
    void SetData(const engine::Text& posId, int bonusId);
    void OnTapReceive();

private:
    engine::Text _posId;
    int _bonusId = 0;
};
