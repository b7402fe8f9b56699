#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// What the player can pay with, on pages that cover the hangar's own.
class MoneyBar : public UGUIMonoContext {
public:
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Refresh();
};
