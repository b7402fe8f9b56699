#pragma once

#include "game/ui/binding/NumberCount.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// Shows the player's gold and diamonds on pages that cover the hangar's main page.
class MoneyBar : public UGUIMonoContext {
public:
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;

    void OnEnabled() override;

private:
    void Refresh();

    NumberCount _goldCount;
    NumberCount _diamondCount;
};
