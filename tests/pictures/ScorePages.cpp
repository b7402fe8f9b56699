/*
 * Shows the score page in two kinds of battle. Each sample opens a room with invented players,
 * changes their counts through Count, tells the room the state of the battlefield and only then
 * opens the page.
 */
#include "tests/pictures/ScorePages.h"

#include "game/battle/hud/PopPage_ScorePage.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/battle/RoomOfPlayers.h"

using namespace engine;
using Photon::PlaneEventCode;

namespace {

void Count(RemoteRoom& room, int player, int kills, int deaths, int score) {
    room.Change(
        player,
        {{CloudMsgKey::killCount, kills}, {CloudMsgKey::dieCount, deaths}, {CloudMsgKey::score, score}});
}

void ShowFourAgainstFour() {
    using enum Camp;
    // Seven others join the player, which makes the eight that the loop below counts.
    const auto room = OpenRoomOfPlayers(GameMode::PHOTON_VER_4V4, Blue,
                                        {{"x", Red},
                                         {"SkyCaptainMaximilian", Red},
                                         {"Wolfgang-Amadeus 1756", Blue},
                                         {"WWWWWWWWWWWWWWWW", Red},
                                         {"Kestrel", Blue},
                                         {"空の王者たち", Blue},
                                         {"Red October Rising", Red}});
    // Spreads the figures without a table: kills are the player's number times 5, modulo 12, and
    // deaths the number modulo 4. Player 1 gets 5 and 1, player 3 gets 3 and 3, player 8 gets 4
    // and 0.
    for (int player = 1; player <= 8; ++player) Count(*room, player, player * 5 % 12, player % 4, 0);
    room->Tell(PlaneEventCode::UpdateBattlefieldInfo,
               Photon::BattlefieldMgr::Info{{CloudMsgKey::redScore, 9}, {CloudMsgKey::blueScore, 11}});
    auto* page = PageMgr::ShowPopPage<PopPage_ScorePage>();
    // The rows are reached through the open page, so names and teams are changed afterwards.
    page->Scores.GetItem(1)->Left->OnTapName();
    page->Scores.GetItem(1)->Right->TeamName = "Wild Geese";
    page->Scores.GetItem(1)->Right->TeamAvatar = "37";
    page->Scores.GetItem(2)->Left->TeamName = "The Silent Falcons of Ice";
    page->Scores.GetItem(2)->Left->TeamAvatar = "95";
}

// Shows one against one in rounds, so the battlefield also reports the round and the balloons shot
// in it.
void ShowBalloons() {
    const auto room = OpenRoomOfPlayers(GameMode::CLG_BB, Camp::Red, {{"Silver Falcon", Camp::Blue}});
    Count(*room, 1, 0, 2, 9);
    Count(*room, 2, 1, 0, 7);
    room->Tell(PlaneEventCode::UpdateBattlefieldInfo,
               Photon::BattlefieldMgr::Info{{CloudMsgKey::redScore, 2},
                                            {CloudMsgKey::blueScore, 1},
                                            {CloudMsgKey::roundIndex, 4},
                                            {CloudMsgKey::redShootBalloonBombThisRound, 2},
                                            {CloudMsgKey::blueShootBalloonBombThisRound, 3}});
    PageMgr::ShowPopPage<PopPage_ScorePage>();
}

}  // namespace

std::vector<Sample> ScorePages() {
    return {{"PopPage_ScorePage", ShowFourAgainstFour}, {"PopPage_ScorePage-rounds", ShowBalloons}};
}
