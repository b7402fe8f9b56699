#pragma once

#include "game/ui/pages/AbstractPage.h"

/// Blocks the world map for a moment.
class MapMaskPage : public AbstractPage {
protected:
    void OnBringIn() override;
};
