/*
 * Fills one row of the chest's member list, either with a rank and kills or with dashes. Both
 * public methods first call Show for what the two kinds of row share.
 */
#include "game/social/pages/TeamChestMemberItem.h"

#include "engine/reflect/TextConversion.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamMember.h"
#include "game/social/TeamPvpBonusRecordMgr.h"

using namespace engine;

void TeamChestMemberItem::ShowFighter(const TeamMember& member, int rank) {
    Show(member);
    Rank = rank;
    const int kills = TeamPvpBonusRecordMgr::Inst()->GetTeamMemberKills(member.id);
    // Without kills there is no icon, whatever the rank: rank 2 with 0 kills shows the text "2".
    // RankStr reads RankIcon, so the icon has to be set first.
    RankIcon = kills > 0 ? UIDataUtils::GetRankIcon(rank) : "";
    RankStr = RankIcon.Value.IsEmpty() ? ToText(rank) : "";
    Star = ToText(kills);
}

void TeamChestMemberItem::ShowIdle(const TeamMember& member) {
    Show(member);
    Rank = -1;
    RankIcon = "";
    RankStr = Star = "-";
}

void TeamChestMemberItem::Show(const TeamMember& member) {
    userId = member.id;
    UserAlias = member.UserAlias;
    TeamTitle = LocalizeUtils::GetTeamTitle(static_cast<int>(member.TeamTitle));
    Level = member.Level;
    // The background depends on PositionIndex, so the row must have its place in the list before
    // it is shown.
    BKGSprite = UIDataUtils::GetRankItemBKGIcon(PositionIndex, UserProfile::Inst()->IsMe(member.id));
}
