/*
 * Plays two officers' activities against a server while the clock is moved by hours or days. One
 * test goes through two periods in a row with the page closed or left open, and the other sets
 * wrong dates and returns. Both read the state the game shows, and wait for the server where its
 * answer is needed.
 */
#include <gmock/gmock.h>

#include "game/activities/pages/PopPage_ColSato.h"
#include "game/activities/pages/PopPage_LtGenVictor.h"
#include "game/player/ProfileMgr.h"
#include "tests/game/GameWithServer.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;

namespace {

struct OfficerPageTest : GameWithServer {
    OfficerPageTest() {
        Change([](Player& record) {
            record.Set("MedalRecord", Json::Object{{"best", Json::Object{{"max", 150}}}});
        });
    }
    /// The game stands in the hangar meanwhile.
    void Pass(float hours) {
        // The hours go by in a single step. The 30 short ones after it, 1.5 seconds in all, let
        // the pages catch up, so Pass(0) does just that.
        Step(hours * 3600);
        for (int frame = 0; frame < 30; ++frame) Step(0.05f);
    }
    /// Joins a period at noon, and the next one some days later. The page may stay open until then.
    template <class Page>
    void JoinTwice(GameMode officer, const DateTime& first, int days, bool staysOpen) {
        GoTo(first.AddHours(12));
        auto* page = PageMgr::ShowPopPage<Page>();
        Pass(0);
        page->OnTapJoin();
        Wait();
        // A failed assertion leaves only this function, and the calling test carries on.
        ASSERT_EQ(page->State, EventPage::CanFight);
        if (!staysOpen) page->Hide();
        Pass(0);
        // From noon this leads to midnight at the start of the day of the next period. For 3 days
        // it is 60 hours, and the 12 after it lead to noon.
        Pass(static_cast<float>(days * 24 - 12));
        Pass(12);
        if (!staysOpen) page = PageMgr::ShowPopPage<Page>();
        ASSERT_EQ(page->State, EventPage::CanJoin) << "the server needn't answer for that";
        Pass(0);
        page->OnTapJoin();
        Wait();
        EXPECT_EQ(page->State, EventPage::CanFight);
        Ask("CalcBattleResult", {WriteRecord(WonBattle(officer, 1))});
        EXPECT_EQ(page->CurWin, 1);
        page->Hide();
        Pass(0);
    }
};

}  // namespace

TEST_F(OfficerPageTest, WhoHasStoodInTheHangarSinceTheLastPeriodCanJoinTheNextOne) {
    const DateTime monday(2026, 1, 5);
    for (const bool staysOpen : {false, true}) {
        SCOPED_TRACE(staysOpen);
        // The round with the open page takes the following week, so that it begins with periods
        // not joined before.
        const DateTime week = monday.AddDays(staysOpen ? 7 : 0);
        JoinTwice<PopPage_ColSato>(GameMode::ColSato, week, 3, staysOpen);
        JoinTwice<PopPage_LtGenVictor>(GameMode::LtGenVictor, week.AddDays(2), 2, staysOpen);
    }
}

TEST_F(OfficerPageTest, AWrongDateEndsNoPeriod) {
    // The officer is a reference, so the loop works on the game's own profile and not on a copy.
    const struct {
        OfficerProfile& officer;
        DateTime open;
    } cases[] = {{ProfileMgr::GM_ColSatoProfile(), {2026, 1, 5, 12}},
                 {ProfileMgr::GM_LtGenVictorProfile(), {2026, 1, 7, 12}}};
    for (const auto& [officer, open] : cases) {
        SCOPED_TRACE(officer.EventName());
        GoTo(open);
        officer.Join();
        Wait();
        Ask("CalcBattleResult", {WriteRecord(WonBattle(officer.Mode(), 1))});
        ASSERT_EQ(officer.Stage(), 1);
        // The clock is set 3 or 42 days ahead, or 38 days back. All three use the same joined
        // period, so none of the visits may damage it.
        for (const int days : {1, 40, -40}) {
            GoTo(open.AddDays(days + 2));
            officer.TryResetIfNeed();
            // Gives a reset, if one were sent, the time to take effect before the clock goes back.
            Wait();
            EXPECT_EQ(std::pair(officer.IsJoined(), officer.Stage()), std::pair(false, 0)) << days;
            GoTo(open.AddHours(1));
            EXPECT_EQ(std::pair(officer.IsJoined(), officer.Stage()), std::pair(true, 1)) << days;
        }
    }
}
