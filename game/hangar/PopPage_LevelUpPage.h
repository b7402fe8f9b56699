#pragma once

#include "engine/scene/Routine.h"
#include "game/ui/binding/UILevelUpUnlockItem_UGUI.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_LevelUpPageModel : public AbstractMode {
public:
    UIBinding::IntProperty Level;
    UIBinding::Property<engine::Text> RewardDiamondAmount;
    UIBinding::Collection<UILevelUpUnlockItem_UGUI> UnlockItems;
};

/// The player has reached a new level: what he gets for it, and what is open to him now.
class PopPage_LevelUpPage : public PageWith<PopPage_LevelUpPageModel> {
public:
    struct Params {
        int level;
    };
};
