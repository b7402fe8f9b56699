/*
 * Checks that the invented careers of rivals in the ranking hold together, stay the same when
 * asked for again and can be read by the game's own PlayerProfile. The second test asks the local
 * server for real players and rivals by id.
 */
#include "localserver/league/RivalCareer.h"

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/PlayerProfile.h"
#include "game/player/TimeManager.h"
#include "localserver/league/Rivals.h"
#include "tests/game/social/TeamsOnServer.h"

using namespace engine;

namespace {

struct RivalCareerTest : TeamsOnServer {
    // Hides the function of the base, checks that it succeeded and hands on the answer that it
    // left in last.
    Json Ask(int id) {
        EXPECT_EQ(TeamsOnServer::Ask("ann", "GetPlayerInfo", {id}), "GetPlayerInfoSuccess") << id;
        return last;
    }
};

}  // namespace

TEST_F(RivalCareerTest, IsPossibleAndTheSameEachTime) {
    const DateTime today(2026, 12, 24, 15);
    for (const RankingPlace& place : Rivals::PlacesAt(today)) {
        const testing::ScopedTrace trace(__FILE__, __LINE__, place.name.Str());
        const Json info = RivalCareer(place).Describe("2026-12-16");
        // The place is looked up anew by its id, so the career may depend on nothing but the place
        // and the date.
        EXPECT_EQ(info, RivalCareer(Rivals::PlaceAt(today, place.id)).Describe("2026-12-16"));
        PlayerProfile rival;
        rival.Load(info);
        const BattleRecordProfile& record = rival.BattleRecord;
        EXPECT_GT(record.PVP1Count, 0);
        // Strictly less: every rival has lost or drawn at least one battle.
        EXPECT_LT(record.PVP1WinCount + record.PVP2WinCount + record.PVP4WinCount,
                  record.PVP1Count + record.PVP2Count + record.PVP4Count);
        EXPECT_GT(record.TotalTime, record.PVP1TotalTime + record.PVP2TotalTime + record.PVP4TotalTime);
        EXPECT_GE(rival.BestSeasonMedal, place.medals);
        EXPECT_EQ(rival.IsGeneralMedalOpen, rival.GeneralMedal > 0);
        // His level must suffice to unlock the plane he is said to fly best.
        EXPECT_GE(rival.Level, PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(rival.BestPlane)->UnlockArg);
    }
}

TEST_F(RivalCareerTest, EverybodyCanBeAskedFor) {
    Found();
    const Json ann = Ask(1);
    EXPECT_EQ(ann["TeamName"], "Storks");
    EXPECT_FALSE(ann["PlayerTag"].ToText().IsEmpty());
    EXPECT_NE(ann["PlayerTag"], Ask(2)["PlayerTag"]);
    // Rivals have negative ids, down to -90; 0 and -91 belong to nobody.
    EXPECT_EQ(Ask(-90)["id"], -90);
    for (const int nobody : {0, -91})
        EXPECT_NE(TeamsOnServer::Ask("ann", "GetPlayerInfo", {nobody}), "GetPlayerInfoSuccess");
}
