/*
 * Feeds records as the server sends them to their managers and checks what the game makes of them:
 * counts, remaining times, season titles, ranks and the profiles of other players. Many records
 * are JSON text inside JSON, and numbers may arrive as text. Tests often load a second record to
 * see whether missing entries are cleared or kept, which differs between the managers. Time moves
 * only when a test sets it, and medals are judged against the season known at that moment, so the
 * season has to be loaded before the medals.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/ui/Rectangle.h"
#include "game/common/Constant.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/common/SGData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/GameFuncMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/GameWatchdog.h"
#include "game/player/LocalSettings.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/RawMatRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/TimingMgr.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Each test starts as player 77 at second 1000 of the server's clock, with the design tables
// loaded. The engine is declared before the clock, because the clock is a component of a scene
// object and needs the engine to exist.
struct PlayerRecordsTest : testing::Test {
    Engine engine;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();

    PlayerRecordsTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        UserProfile::Inst()->id = 77;
        SetTime(1000);
    }
    // The tests count in seconds but the clock takes milliseconds, so 1000 becomes 1,000,000.
    void SetTime(double seconds) { clock->ResetServerTime(seconds * 1000); }

    // The end stays the same whatever the start is, and so may even lie before it. Only the test
    // of the titles looks at the end.
    static void StartSeason(const char* startAt) {
        SeasonRecordMgr::Inst()->LoadRecord(
            Json::Object{{"startAt", Json(startAt)}, {"endAt", Json("2019-06-01 00:00:00")}});
    }
};

}  // namespace

TEST_F(PlayerRecordsTest, TheServerCountsWhatHappensInBattles) {
    BattleRecordProfile& record = ProfileMgr::BattleRecordProfile();
    // Numbers are accepted as text too, and text that is no number, such as "many", gives 0. DWPvp
    // is the key behind DailyWinPvpCnt.
    record.LoadProfile(
        R"({"TotalTime": "12.5", "PVP1Count": 3, "HDWinCnt": "4", "TZCnt": "many", "DWPvp": 2})");
    EXPECT_EQ(record.TotalTime, 12.5f);
    EXPECT_EQ(record.PVP1Count, 3);
    EXPECT_EQ(record.HDWinCnt, 4);
    EXPECT_EQ(record.TZCnt, 0);
    EXPECT_EQ(record.DailyWinPvpCnt, 2);
    // An array is no record and leaves all counts as they were. The object after it replaces them,
    // so PVP1Count falls to 0, and the long name DailyWinPvpCnt is not a key that is read.
    record.LoadProfile("[5]");
    EXPECT_EQ(record.PVP1Count, 3);
    record.LoadProfile(R"({"DailyWinPvpCnt": 2})");
    EXPECT_EQ(record.PVP1Count, 0);
    EXPECT_EQ(record.DailyWinPvpCnt, 0);
}

TEST_F(PlayerRecordsTest, MaterialsAreReplacedUntilAMistake) {
    RawMatRecordMgr& materials = *RawMatRecordMgr::Inst();
    materials.LoadRecord(R"({"A1": 5, "AX": "120"})");
    EXPECT_EQ(materials.GetRawMatNum(CostType::AX), 120);
    EXPECT_EQ(materials.GetRawMatNum(CostType::A2), 0);
    // The old amounts are gone before the new ones are read, and reading stops at the first
    // mistake: a name in small letters or a fraction. So B1 before the mistake has its 7, while AX
    // and A1 from the first record and B2 behind the mistake are 0.
    for (const char* wrong : {R"({"B1": 7, "ax": 1, "B2": 2})", R"({"B1": 7, "A1": 1.5, "B2": 2})"}) {
        EXPECT_THROW(materials.LoadRecord(wrong), Error) << wrong;
        EXPECT_EQ(materials.GetRawMatNum(CostType::B1), 7);
        for (const CostType type : {CostType::AX, CostType::A1, CostType::B2})
            EXPECT_EQ(materials.GetRawMatNum(type), 0);
    }
    materials.LoadRecord("");
    EXPECT_EQ(materials.GetRawMatNum(CostType::B1), 0);
}

TEST_F(PlayerRecordsTest, WorkGoesOnByTheServersClock) {
    TimingMgr& timings = *TimingMgr::Inst();
    // The engine's work runs from 1000 for 600 seconds, so 100 are left at 1500 and none at 1600.
    // An entry without "t" has no time left, and one that is not an object does not stop the
    // loading.
    timings.LoadRecord(R"({"half": {"s": 1000}, "engine": {"s": 1000, "t": "600"}, "other": 5})");
    double timeLeft = 0;
    // Also checks that timeLeft is overwritten with 0 when nothing runs; otherwise the 100 of the
    // engine would still stand there when "half" is asked for.
    const auto check = [&](const char* name, double expected) {
        EXPECT_EQ(timings.IsTiming(name, timeLeft), expected > 0) << name;
        EXPECT_EQ(timeLeft, expected) << name;
    };
    SetTime(1500);
    check("engine", 100);
    check("half", 0);
    SetTime(1600);
    check("engine", 0);
    // A new start counts from the current server time, here 1600, and replaces the work that has
    // run out.
    timings.StartTiming("engine", 50);
    check("engine", 50);
    timings.StopTiming("engine");
    check("engine", 0);
}

TEST_F(PlayerRecordsTest, AccountsHaveAPast) {
    UserAliasRecordMgr& alias = *UserAliasRecordMgr::Inst();
    alias.LoadRecord("{}");
    EXPECT_TRUE(alias.CanUserAliasChange());
    alias.SetUserAliasChanged();
    EXPECT_FALSE(alias.CanUserAliasChange());
    // A 0 means that the name was not changed, just like a missing entry. Text that is no number
    // is an error here, unlike in the battle record.
    alias.LoadRecord(R"({"changed": 0})");
    EXPECT_TRUE(alias.CanUserAliasChange());
    EXPECT_THROW(alias.LoadRecord(R"({"changed": "often"})"), Error);

    GameEtcProfile& account = ProfileMgr::GameEtcProfile();
    // Only a 1 counts as yes, also as text; the 2 does not. An empty record afterwards takes the
    // yes back.
    account.LoadProfile(R"({"F160": 2, "BuyIAP": "1"})");
    EXPECT_FALSE(account.IsUserCreateFromVersion160());
    EXPECT_TRUE(account.IsBuyIAPAfterVersion160());
    account.LoadProfile("");
    EXPECT_FALSE(account.IsBuyIAPAfterVersion160());
}

TEST_F(PlayerRecordsTest, SeasonsBeginTwiceAMonth) {
    const SeasonRecordMgr& season = *SeasonRecordMgr::Inst();
    EXPECT_EQ(season.SeasonTitle(), "");
    // The titles are texts of the chosen language, so the tables and the language have to be there
    // before a title is compared.
    GameFramework::ABManager::LoadInstalled({"languages"});
    LanguageManager::SetLanguage(SystemLanguage::English);
    // The day of the start decides the half: the 16th gives the second, the 1st the first. The
    // season before the 1st of January belongs to December of the previous year. A time of day may
    // be missing.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"2024-03-16", "Second half of 03/2024", "First half of 03/2024"},
        {"2024-03-01 00:00:00", "First half of 03/2024", "Second half of 02/2024"},
        {"2025-01-01", "First half of 01/2025", "Second half of 12/2024"}};
    for (const auto& [startAt, title, lastTitle] : cases) {
        StartSeason(startAt);
        EXPECT_EQ(season.SeasonTitle(), title);
        EXPECT_EQ(season.LastSeasonTitle(), lastTitle);
    }
    // The dates are in the server's time zone, so its offset is taken off to get Unix time: an
    // offset of 3600 would make the end an hour earlier.
    EXPECT_EQ(season.endAtUnixTime,
              TimeManager::GetUnixTimeStamp({2019, 6, 1}) - TimeManager::ServerTimezoneOffsetSeconds());
    EXPECT_THROW(SeasonRecordMgr::Inst()->LoadRecord({}), Error);
}

TEST_F(PlayerRecordsTest, MedalsBelongToSeasons) {
    MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    // Before a record is loaded there is nothing to add to, and the 30 medals are ignored.
    medals.UpdateMedal(30);
    EXPECT_EQ(medals.GetCurrentSeasonMedal(), 0);
    medals.LoadRecord(R"({"cur": {"T": 4000, "max": "4120", "startAt": "2019-05-16"},
                          "last": {"T": 90, "max": 110, "sb": 1}, "best": {"max": 300}, "medal": 3})");
    // 4000 medals reach rank 17 and 3970 only 16, so the rank follows each UpdateMedal and can
    // fall again.
    EXPECT_EQ(medals.GetMilitaryRank(), 17);
    medals.UpdateMedal(-30);
    EXPECT_EQ(medals.GetCurrentSeasonMedal(), 3970);
    EXPECT_EQ(medals.GetMilitaryRank(), 16);
    // The best in history is the larger of the running season's maximum and the stored best, here
    // 4120 against 300.
    EXPECT_EQ(medals.GetMaxMedalInHistory(), 4120);
    EXPECT_EQ(medals.GetLastSeasonMedal(), 90);
    EXPECT_EQ(medals.GetLastSeasonBestMedal(), 110);
    EXPECT_TRUE(medals.HasChestRewardInLastSeason());
    // "cur" is replaced as a whole, so its maximum of 4120 is gone. "best" and "medal" are missing
    // and keep 300 and 3, while a null for "last" takes the chest away.
    medals.LoadRecord(R"({"last": null, "cur": {"T": 5}})");
    EXPECT_FALSE(medals.HasChestRewardInLastSeason());
    EXPECT_EQ(medals.GetMaxMedalInHistory(), 300);
    EXPECT_EQ(medals.GetGeneralMedal(), 3);
}

TEST_F(PlayerRecordsTest, TheEndOfASeasonIsNoticedOnce) {
    MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    LocalUserProfile& local = ProfileMgr::LocalUserProfile();
    const char* may = R"({"cur": {"startAt": "2019-05-16"}})";
    local.SetIsInLeague(true);
    local.SetIsEnterLeague(true);
    // With no season loaded there is nothing to compare the record's start with, so it must not
    // pass for an ended season.
    medals.LoadRecord(may);
    EXPECT_FALSE(local.IsSeasonReset()) << "the season is not known yet";
    StartSeason("2019-05-16");
    medals.LoadRecord(may);
    EXPECT_TRUE(medals.IsInSeason());
    EXPECT_FALSE(local.IsSeasonReset());

    // The record still carries the start of the season before. This difference is what ends the
    // season: it raises the reset flag and takes back the entry into the league.
    StartSeason("2019-06-01");
    medals.LoadRecord(may);
    EXPECT_FALSE(medals.IsInSeason());
    EXPECT_TRUE(local.IsSeasonReset());
    EXPECT_FALSE(local.IsEnterLeague());
    // The flag has been answered, and an empty record must not raise it again.
    local.SetIsSeasonReset(false);
    medals.LoadRecord("");
    EXPECT_FALSE(local.IsSeasonReset());
}

TEST_F(PlayerRecordsTest, ASeasonThatEndedWhileTheGameWasClosedIsNoticed) {
    LocalUserProfile& local = ProfileMgr::LocalUserProfile();
    local.SetIsInLeague(true);
    const auto logIn = [](const char* season) {
        ProfileImport::ImportData(Json::Object{
            {"MedalRecord", Json(R"({"cur": {"startAt": "2019-05-16"}})")},
            {"SeasonTime", Json::Object{{"startAt", Json(season)}, {"endAt", Json("2019-06-16")}}}});
    };
    logIn("2019-05-16");
    EXPECT_FALSE(local.IsSeasonReset());
    // The medal record is the same as before and only the season has moved on. The flag can
    // therefore come only from comparing the medals with the season of this same import, not with
    // the one left from the first login.
    logIn("2019-06-01");
    EXPECT_TRUE(local.IsSeasonReset());
}

TEST_F(PlayerRecordsTest, TheLegendsMedalIsAnnouncedOnce) {
    LocalUserProfile& local = ProfileMgr::LocalUserProfile();
    MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    medals.LoadRecord(R"({"open": 1})");
    EXPECT_TRUE(local.GeneralMedalOpen());
    // The local flag is the announcement, the record says whether the medal is open. Once the
    // announcement is taken back, another record with "open" does not repeat it.
    local.SetGeneralMedalOpen(false);
    medals.LoadRecord(R"({"open": 1})");
    EXPECT_FALSE(local.GeneralMedalOpen());
    EXPECT_TRUE(medals.IsGeneralMedalOpen());
    medals.LoadRecord("{}");
    EXPECT_FALSE(medals.IsGeneralMedalOpen());
}

TEST_F(PlayerRecordsTest, TheNextPlayerOfTheDeviceInheritsNothing) {
    const auto logIn = [](const char* profile) { ProfileImport::ImportData(*Json::Parse(profile)); };
    // These settings belong to the login name, so what ben chose earlier has to be found again
    // when he returns at the end of the test.
    Identifys::SetUserId("ben");
    ProfileMgr::LocalSettings().SetMusicOn(false);
    Identifys::SetUserId("ana");
    ProfileMgr::LocalSettings().SetMusicOn(true);
    logIn(R"json({"id": 77, "Exp": 100, "FacebookId": "ana", "UserAliasData": "{\"changed\": 1}",
                  "MedalRecord": "{\"best\": {\"max\": 300}}"})json");
    // The tutorial and the mark are kept outside the profile. They have to survive a new login of
    // the same player but not a change of the id.
    TutorialMgr::Inst()->StartWork(TutorialStage::ChangeName);
    SGData::Put(Constant::Mark_LeagueUpdate, "3/4", SGData::DataScope::Game);
    // The same id again: whatever this answer does not mention, such as the FacebookId, stays.
    logIn(R"({"id": 77, "Gold": 5})");
    EXPECT_EQ(UserProfile::Inst()->FacebookId, "ana");
    EXPECT_TRUE(TutorialMgr::Inst()->IsWork());

    Identifys::SetUserId("ben");
    // The new id has to empty everything first. This answer has no Gold, FacebookId or
    // UserAliasData, so the values of the player before would otherwise shine through.
    logIn(R"({"id": 78, "Exp": 5000, "MedalRecord": "{}"})");
    EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
    EXPECT_TRUE(UserProfile::Inst()->FacebookId.IsNone());
    EXPECT_TRUE(UserAliasRecordMgr::Inst()->CanUserAliasChange());
    EXPECT_FALSE(GameFuncMgr::IsUnlockLimitedTimeAct());
    EXPECT_FALSE(TutorialMgr::Inst()->IsWork());
    EXPECT_FALSE(ProfileMgr::LocalSettings().MusicOn());
    EXPECT_FALSE(GameWatchdog::HasEvent_PlayerUpgrade()) << "he had his level before";
    EXPECT_FALSE(SGData::HasKey(Constant::Mark_LeagueUpdate, SGData::DataScope::Game));
}

namespace {

// Adds pages that are hidden at first and a list of the requests sent. The parent is declared
// before the pages, because Add puts them under it while the members are being built.
struct OtherPlayersTest : PlayerRecordsTest {
    SentRequests sent;
    SceneObject* ui = Rectangle::Create("UI")->Object();
    LoggingPage* own = Add("PopPage_Profile");
    LoggingPage* chat = Add("PopPage_ChatInfo");
    LoggingPage* person = Add("Profile_Person");
    PlayerProfilePool& players = *PlayerProfilePool::Inst();

    OtherPlayersTest() { PageMgr::SetUIParent(ui); }

    LoggingPage* Add(const char* name) {
        auto* page = AddPage<LoggingPage>(name, ui);
        page->Object()->SetActive(false);
        return page;
    }
    // Works only once the page has been given a profile, so not right after Param.Clear. The
    // reference stays tied to the pool's profile and shows later updates as well.
    const PlayerProfile& Shown() const { return *person->Param.TryGet<Ref<PlayerProfile>>("PlayerProfile"); }
};

}  // namespace

TEST_F(OtherPlayersTest, PlayersAreAskedForAgainAfterAWhile) {
    // The player's own id opens his own page at once and asks the server nothing.
    players.ShowPlayerInfo(77, "PopPage_ChatInfo");
    EXPECT_TRUE(own->Shown());
    EXPECT_THAT(sent.Take(), IsEmpty());

    // For an unknown player only the request goes out; the pages open when UpdatePlayerInfo brings
    // the answer. Its id may be text.
    players.ShowPlayerInfo(5, "PopPage_ChatInfo");
    EXPECT_FALSE(person->Shown());
    EXPECT_THAT(sent.Take(), ElementsAre("* GetPlayerInfo 5"));
    players.UpdatePlayerInfo(*Json::Parse(R"({"id": "5", "UserAlias": "Kestrel"})"));
    EXPECT_TRUE(chat->Shown());
    EXPECT_EQ(Shown().UserAlias, "Kestrel");

    // Emptied so that the next look proves that the profile was handed over again. The answer came
    // at 1000: after 299 seconds it is still good enough, after 300 the server is asked anew.
    person->Param.Clear();
    SetTime(1299);
    players.ShowPlayerInfo(5, "PopPage_ChatInfo");
    EXPECT_EQ(Shown().id, 5);
    EXPECT_THAT(sent.Take(), IsEmpty());
    SetTime(1300);
    players.ShowPlayerInfo(5, "PopPage_ChatInfo");
    EXPECT_THAT(sent.Take(), ElementsAre("* GetPlayerInfo 5"));

    // An answer without an id is nobody's and is ignored. One with an id changes only what it
    // contains, so the name stays when Vip arrives.
    players.UpdatePlayerInfo(*Json::Parse(R"({"UserAlias": "nobody"})"));
    players.UpdatePlayerInfo(*Json::Parse(R"({"id": 5, "Vip": 12.5})"));
    EXPECT_EQ(Shown().UserAlias, "Kestrel");
    EXPECT_EQ(Shown().Vip, 12.5);
    EXPECT_THROW(players.UpdatePlayerInfo(*Json::Parse(R"({"id": 5, "Exp": "much"})")), Error);

    person->Param.Clear();
    players.ShowPlayerInfo(6, "PopPage_ChatInfo");
    PageMgr::SetUIParent(Rectangle::Create("battle")->Object());
    players.UpdatePlayerInfo(*Json::Parse(R"({"id": 6})"));
    EXPECT_FALSE(person->Param.ContainsKey("PlayerProfile")) << "he has left the hangar meanwhile";
}

TEST_F(OtherPlayersTest, TheirRecordsAreReadAsTheServerKeepsThem) {
    StartSeason("2019-05-16");
    players.ShowPlayerInfo(5, "PopPage_ChatInfo");
    // The records inside are text that has to be parsed once more, and the null for the team's
    // name must not disturb the rest.
    players.UpdatePlayerInfo(*Json::Parse(R"json({"id": 5, "Exp": 25, "Level": 50, "TeamName": null,
        "BattleRecord": "{\"PVP1Count\": 3}", "OwnerPlanes": "[\"C01\", \"C02\"]",
        "MedalRecord": "{\"cur\": {\"T\": 160, \"startAt\": \"2019-05-16\"}, \"best\": {\"T\": 700, \"max\": 800},
                         \"medal\": 2, \"open\": 1}"})json"));
    const PlayerProfile& player = Shown();
    // The Level of 50 that was sent is ignored: 25 points of experience make level 2.
    EXPECT_EQ(player.Level, 2) << "which follows from the experience";
    EXPECT_GT(player.ExpProgress, 0);
    EXPECT_EQ(player.BattleRecord.PVP1Count, 3);
    EXPECT_EQ(player.OwnedPlaneCount, 2);
    EXPECT_EQ(player.RankLevel, 3);
    EXPECT_EQ(player.CurrentSeasonMedal, 160);
    // The best season is judged by its maximum of 800, not by the 700 in "T".
    EXPECT_EQ(player.BestSeasonMedal, 800);
    EXPECT_EQ(player.GeneralMedal, 2);
    EXPECT_TRUE(player.IsGeneralMedalOpen);

    // The medals began in the season before, so they count as 0 now and the rank falls with them.
    // ExpProgress is taken as sent when no Exp comes with it, and the planes, which are not
    // mentioned, stay at two.
    StartSeason("2019-06-01");
    players.UpdatePlayerInfo(*Json::Parse(R"json({"id": 5, "ExpProgress": 0.75,
        "MedalRecord": "{\"cur\": {\"T\": 160, \"startAt\": \"2019-05-16\"}}"})json"));
    EXPECT_EQ(player.RankLevel, 0);
    EXPECT_EQ(player.CurrentSeasonMedal, 0);
    EXPECT_EQ(player.ExpProgress, 0.75f);
    EXPECT_EQ(player.OwnedPlaneCount, 2);
}
