/*
 * Asks the server for the careers of rivals, who have negative numbers, and loads each answer into
 * a PlayerProfile to see that its figures agree with one another. A second test asks about players
 * with positive numbers once a team exists. Both go through Ask, which returns the values of the
 * reply and marks the test as failed when the server refuses.
 */
#include "localserver/RivalCareer.h"

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/PlayerProfile.h"
#include "game/player/TimeManager.h"
#include "localserver/Rivals.h"
#include "tests/game/TeamsOnServer.h"

using namespace engine;

namespace {

struct RivalCareerTest : TeamsOnServer {
    Json Ask(int id) {
        // Ask(int) hides the inherited Ask, which therefore needs its class name here.
        EXPECT_EQ(TeamsOnServer::Ask("ann", "GetPlayerInfo", {id}), "GetPlayerInfoSuccess") << id;
        return last;
    }
};

}  // namespace

TEST_F(RivalCareerTest, IsPossibleAndTheSameEachTime) {
    Json best;
    for (int id = -1; id >= -90; --id) {
        const Json info = Ask(id);
        // A second request must give the same text, so a career may not change between two
        // answers.
        EXPECT_EQ(info.Write(), Ask(id).Write()) << id;
        PlayerProfile rival;
        rival.Load(info);
        const BattleRecordProfile& record = rival.BattleRecord;
        EXPECT_EQ(rival.id, id);
        EXPECT_GT(record.PVP1Count, 0) << id;
        EXPECT_LT(record.PVP1WinCount + record.PVP2WinCount + record.PVP4WinCount,
                  record.PVP1Count + record.PVP2Count + record.PVP4Count)
            << id;
        EXPECT_GT(record.TotalTime, record.PVP1TotalTime + record.PVP2TotalTime + record.PVP4TotalTime) << id;
        EXPECT_GE(rival.BestSeasonMedal, rival.CurrentSeasonMedal) << id;
        EXPECT_EQ(rival.IsGeneralMedalOpen, rival.GeneralMedal > 0) << id;
        EXPECT_GE(rival.Level, PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(rival.BestPlane)->UnlockArg) << id;
    }
    EXPECT_NE(TeamsOnServer::Ask("ann", "GetPlayerInfo", {-100000}), "GetPlayerInfoSuccess");
}

TEST_F(RivalCareerTest, PlayersHaveTagsAndTeamsToo) {
    // The team must exist before Ann is asked about, or there would be no team name to find.
    Found();
    const Json ann = Ask(1);
    EXPECT_EQ(ann["TeamName"], "Storks");
    EXPECT_FALSE(ann["PlayerTag"].ToText().IsEmpty());
    EXPECT_NE(ann["PlayerTag"], Ask(2)["PlayerTag"]);
}
