#pragma once

#include <map>

#include "game/basemap/buildings/UGUIRndBonusPkg.h"
#include "game/common/MonoSingleton.h"

/// Shows on the world map the small packages that the player may pick up.
class UGUIRndBonusPkgMgr : public MonoSingleton<UGUIRndBonusPkgMgr> {
public:
    void Start() override { Refresh(); }
    void Refresh();

protected:
    void Construct() override;

private:
    UGUIRndBonusPkg* CreateItemObj(const engine::Text& posId);

    std::map<engine::Text, engine::Ref<UGUIRndBonusPkg>> bonusItemDic;  // keys are positions
};
