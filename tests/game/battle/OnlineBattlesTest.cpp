/*
 * Seats the player on the blue side of a room and checks what his own device shows of the news
 * from there. The tests open a room, let it tell or change values, and read the texts and score
 * items that come of it. Values arrive by colour or by actor and have to come out as own side and
 * other side.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/Startup.h"
#include "game/battle/hud/PopPage_ScorePage.h"
#include "game/battle/missions/RoundChallengeCtl.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/battle/RoomOfPlayers.h"

using namespace engine;
using Photon::BattlefieldMgr;
using Photon::PlaneEventCode;
using testing::ElementsAre;

namespace {

struct OnlineBattlesTest : testing::Test {
    OnlineBattlesTest() {
        // FindObject looks among the scenes, so the pages must be open before it is asked for
        // their UI.
        Startup::Open("Pages");
        engine.Step(0);
        PageMgr::SetUIParent(Scenes::FindObject("UI"));
    }

    Engine engine;
};

}  // namespace

TEST_F(OnlineBattlesTest, TheOwnSideComesFirst) {
    // Both pairs differ, so a swapped order would show: blue's 7 and 2 have to stand before red's
    // 4 and 1.
    const BattlefieldMgr::Info info{{CloudMsgKey::redScore, 1},
                                    {CloudMsgKey::blueScore, 2},
                                    {CloudMsgKey::roundIndex, 4},
                                    {CloudMsgKey::redShootBalloonBombThisRound, 4},
                                    {CloudMsgKey::blueShootBalloonBombThisRound, 7}};
    const auto room = OpenRoomOfPlayers(GameMode::CLG_BB, Camp::Blue, {});
    room->Tell(PlaneEventCode::UpdateBattlefieldInfo, info);
    const auto* rounds = dynamic_cast<RoundChallengeCtl*>(BattlefieldMgr::Inst()->GameController.Get());
    ASSERT_TRUE(rounds);
    EXPECT_EQ(rounds->ScoreText, "7:4");
    EXPECT_EQ(rounds->TotalScoreText, "2:1");
    EXPECT_EQ(rounds->RoundIdx, 4);
    room->Tell(PlaneEventCode::NextRound, 5);
    EXPECT_EQ(rounds->RoundIdx, 5);
}

TEST_F(OnlineBattlesTest, TheScorePagePairsTheSides) {
    const auto room = OpenRoomOfPlayers(GameMode::PHOTON_VER_2V2, Camp::Blue,
                                        {{"Ann", Camp::Red}, {"Bob", Camp::Blue}, {"Cid", Camp::Red}});
    const auto* page = PageMgr::ShowPopPage<PopPage_ScorePage>();
    const auto names = [&](auto side) {
        std::vector<Text> found;
        for (int i = 0; i < page->Scores.Count(); ++i)
            found.push_back((page->Scores.GetItem(i)->*side)->Name);
        return found;
    };
    EXPECT_THAT(names(&ScoreItem::Left), ElementsAre("Myself", "Bob"));
    EXPECT_THAT(names(&ScoreItem::Right), ElementsAre("Ann", "Cid"));

    // Score on this page is the kill count: 5 is expected, and the 9 sent as score must not turn
    // up there.
    room->Change(2, {{CloudMsgKey::killCount, 5}, {CloudMsgKey::dieCount, 1}, {CloudMsgKey::score, 9}});
    engine.Step(0.2f);
    const ScorePlayer& ann = *page->Scores.GetItem(0)->Right;
    EXPECT_EQ(ann.Score, 5);
    EXPECT_EQ(ann.Death, 1);
}
