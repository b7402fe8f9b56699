#pragma once

#include "game/ui/pages/AbstractPage.h"

/// In place of the team's chat, for players without a team: the ways to one.
class Social_NoTeam : public AbstractPage {
public:
    void OnTapCreate();
    void OnTapSearch();
};
