#pragma once

#include "game/ui/pages/AbstractPage.h"

/// The world map.
class MapUIPage : public AbstractPage {
public:
    /// Back to the hangar.
    void ClickBack();
};
