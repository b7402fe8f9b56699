#pragma once

#include "game/social/TeamMember.h"

/// What the holders of titles may do to each other. The game and its server both ask here.
class TeamRights {
public:
    /// Deputies and the commander change the team, and decide who joins.
    static bool MayLead(TeamTitleEnum own) { return own >= TeamTitleEnum::TITLE_DEPUTYCOMMANDER; }
    static bool MayKickout(TeamTitleEnum own, TeamTitleEnum member) { return MayLead(own) && own > member; }
    /// The commander gives any title, also his own. A deputy can take that of another one.
    static bool MayGive(TeamTitleEnum own, TeamTitleEnum member, TeamTitleEnum title) {
        return own == TeamTitleEnum::TITLE_COMMANDER ||
               (own == TeamTitleEnum::TITLE_DEPUTYCOMMANDER && own >= member &&
                title <= TeamTitleEnum::TITLE_TEAMMATE);
    }
};
