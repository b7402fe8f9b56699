#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows how far a scene has loaded.
class LoadingPage : public AbstractPage {
public:
    /// From 0 to 1.
    UIBinding::FloatProperty LoadingProgress;
};
