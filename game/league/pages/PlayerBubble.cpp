#include "game/league/pages/PlayerBubble.h"

#include "engine/ui/Selection.h"
#include "game/social/TeamInfoPool.h"

using namespace engine;

void PlayerBubble::OnRefreshInFact() {
    const SceneObject* row = Selection::Current();
    if (!row) return HideOnceShown();
    const auto told = Param.As<Params>();
    PlayerName = told.PlayerName;
    _teamId = told.TeamId;
    InTeam = _teamId != 0;
    SetFinalPos(row->Position(), row->Need<Rectangle>()->Size(), BubbleDirection::None);
}

void PlayerBubble::OnTapTeam() {
    Hide();
    TeamInfoPool::Inst()->ShowTeamInfo(_teamId, "PopPage_LeaderboardPage");
}
