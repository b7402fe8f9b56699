/*
 * Places a bubble beside the selected row and keeps the ids of its player and team, so that a
 * later tap can open either of them. Both taps hide the bubble first.
 */
#include "game/league/pages/PlayerBubble.h"

#include "engine/ui/Selection.h"
#include "game/player/PlayerProfilePool.h"
#include "game/social/TeamInfoPool.h"

using namespace engine;

namespace {
constexpr const char* Frame = "PopPage_LeaderboardPage";
}

void PlayerBubble::OnRefreshInFact() {
    const SceneObject* row = Selection::Current();
    // Without a selected row there is no position or size to place the bubble by, so it closes
    // again.
    if (!row) return HideOnceShown();
    const auto told = Param.As<Params>();
    PlayerName = told.PlayerName;
    _playerId = told.PlayerId;
    _teamId = told.TeamId;
    InTeam = _teamId != 0;
    SetFinalPos(row->Position(), row->Need<Rectangle>()->Size(), BubbleDirection::None);
}

void PlayerBubble::OnTapDetail() {
    Hide();
    PlayerProfilePool::Inst()->ShowPlayerInfo(_playerId, Frame);
}

void PlayerBubble::OnTapTeam() {
    Hide();
    TeamInfoPool::Inst()->ShowTeamInfo(_teamId, Frame);
}
