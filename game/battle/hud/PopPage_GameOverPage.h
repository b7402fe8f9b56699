#pragma once

#include "game/ui/pages/AbstractPage.h"

/// What every page with a battle's result is.
class PopPage_GameOverPage : public AbstractPage {};
