/*
 * Checks what the local server allows a player in matters of the account: names, the change of
 * days, avatars and reports. Requests mostly go through Send, and the result is read from the
 * replies, the saved profile or the fixture's faults. The test of time zones calls Login itself on
 * a request that it has filled in. Some tests prepare player files beforehand, and the clock is
 * set where the day matters.
 */
#include "localserver/player/AccountRequests.h"

#include "engine/scene/Time.h"
#include "game/player/TimeManager.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::IsEmpty;

namespace {

struct AccountRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(AccountRequestsTest, TheFirstNameAndItsFirstChangeAreFree) {
    const Json diamonds = Profile()["Diamond"];
    // Each balance is compared with the one read at the start, so the prices add up over the loop:
    // 0, 0 and then 50.
    for (const auto& [name, price] : {std::pair("Ana", 0), {"Ben", 0}, {"Cid", 50}}) {
        Send({Request("ChangeAlias", {name})});
        EXPECT_EQ(Profile()["Diamond"].Number(), *diamonds.Number() - price) << name;
    }
}

/// Shortly before midnight his clock may say that it is tomorrow, but then not that it is today again.
TEST_F(AccountRequestsTest, NobodyGoesBackToYesterday) {
    const int64_t midnight = DateTime(2027, 3, 5).UnixMilliseconds();
    const auto gold = [&] {
        Time::Simulate(midnight - 10'000);
        return Profile()["Gold"].Number().value_or(0);
    };
    const double before = gold();
    // The server's clock stands at 23:59:50 each time, while the player claims 00:00:20, 23:59:51,
    // 00:00:21 and 23:59:52. If each change of date counted as a new day, this could bring four
    // rewards of 100; one is allowed.
    for (const int told : {20'000, -9000, 21'000, -8000}) {
        const auto time = static_cast<double>(midnight + told);
        const Json::List requests{RequestAt(time, "SharedPlaneSuccess", {}),
                                  RequestAt(time, "ReceiveDailyShareRwd", {})};
        Time::Simulate(midnight - 10'000);
        Send(requests);
    }
    EXPECT_EQ(gold(), before + 100);
}

TEST_F(AccountRequestsTest, TravellersHaveNoDayTwice) {
    Time::Simulate(TimeManager::GetUnixTimeStamp(DateTime(2026, 1, 9).AddHours(12)) * 1000);
    Players players(folders.root + "/players");
    Player& ana = players.Open("ana", "phone");
    const auto dayAt = [&](int hours) {
        const auto login = Make<AccountRequests>();
        login->player = &ana;
        login->players = &players;
        // The offset from the server's time goes in as text, in seconds: -10 hours becomes
        // "-36000".
        login->form = {{"zoom", std::to_string(hours * 3600)}};
        login->Login();
        return ana.DayAt(static_cast<double>(Time::UtcMilliseconds()));
    };
    // At noon on the 9th, an offset of -10 hours gives 02:00 on the 9th and +13 gives 01:00 on the
    // 10th. Going back to -10 must not bring back the 9th, as its gifts could then be taken again.
    EXPECT_EQ(dayAt(-10), "2026-01-09");
    EXPECT_EQ(dayAt(13), "2026-01-10");
    EXPECT_EQ(dayAt(-10), "2026-01-10");
    EXPECT_EQ(dayAt(1000), "2026-01-10") << "there is no such zone";
}

TEST_F(AccountRequestsTest, PlayersWearOnlyWhatTheyHave) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 700, "Diamond": 200, "OwnerPlanes": ["C01"], "GameEtc": {"F160": 1}}})");
    Send({Request("Login", {})});
    EXPECT_NE(Profile()["UserAvatar"].ToText(), "") << "everybody has a face";
    const Text forVips = "23", flag = "31";
    EXPECT_EQ(Send({Request("PurchaseAvatar", {forVips})})[1]["params"][0], Json("NeedVIP"));
    // None of these avatars is owned, so the four attempts leave four faults, and buying the
    // unknown 999 adds the fifth. The refusal for want of VIP is an ordinary answer and leaves
    // none.
    for (const Text& missing : {flag, forVips, Text("999"), Text("")})
        Send({Request("ChangeAvatar", {missing})});
    Send({Request("PurchaseAvatar", {"999"})});
    EXPECT_EQ(faults.size(), 5u);
    EXPECT_EQ(Profile()["Gold"], Json(700));

    faults.clear();
    Send({Request("PurchaseAvatar", {flag}), Request("ChangeAvatar", {flag})});
    EXPECT_THAT(faults, IsEmpty());
    EXPECT_EQ(Profile()["UserAvatar"], Json(flag));
    // The first purchase took 500 of the 700 gold. The second must neither take more nor enter the
    // avatar in the list again.
    Send({Request("PurchaseAvatar", {flag})});
    EXPECT_EQ(Profile()["Gold"], Json(200)) << "nobody pays twice";
    EXPECT_EQ(Profile()["OwnAvatar"], Json(R"(["31"])"));
}

TEST_F(AccountRequestsTest, APlayerIsReportedOnceByEachOther) {
    const int ana = static_cast<int>(Profile()["id"].Number().value());
    Players players(folders.root + "/players");
    const int ben = players.Open("ben", "tablet").Number("id");
    // The server has to find this player in the files, so the new one is saved before the first
    // report.
    players.Save();
    // A repeated report, one about himself and one with a negative id are answered without an
    // error, yet the file below may name ana just once. An id that belongs to nobody is an error.
    for (const int id : {ben, ben, ana, -3})
        EXPECT_NE(Send({Request("ReportUser", {id})})[1]["method"], "ProcessError") << id;
    EXPECT_EQ(Send({Request("ReportUser", {12})})[1]["method"], "ProcessError") << "there is no such player";
    const auto file = Json::Parse(*Files::Read(folders.root + "/players/ben.json"));
    EXPECT_EQ((*file)["reporters"], Json(Json::List{ana}));
}
