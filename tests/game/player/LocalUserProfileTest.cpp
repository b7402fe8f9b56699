/*
 * Pins down what the game stores on the device for a player, from single entries and weekly
 * choices to music settings, and what the snapshot of his profile remembers. Each test starts with
 * its own Engine and a login of player 77 on a Monday. A further LogIn stands for another player
 * or a later time, and Preferences::Reload for a restart, so a test shows which values outlive
 * which of the two. Several tests read Preferences or Prefs directly, which makes the key names
 * and the stored text part of what is fixed here.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/script/LuaEnvironment.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "game/boot/AppSettings.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/LocalSettings.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/SnapshotProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "tests/game/ServerTime.h"

using namespace engine;

namespace {

// The tests of weeks count from here: six days later is the Sunday of the same week, seven days
// later the next Monday.
const DateTime Monday(2026, 6, 1);

// Members are built in this order, so the engine exists before the profile is asked for, and both
// exist before the constructor logs in.
struct LocalUserProfileTest : testing::Test {
    Engine engine;
    LocalUserProfile& profile = ProfileMgr::LocalUserProfile();

    LocalUserProfileTest() { LogIn(77, Monday); }

    /// Does the same as an answer of the server.
    void LogIn(int userId, const DateTime& time) {
        // Id and time come first, so that the import already finds the new player and the new
        // hour.
        UserProfile::Inst()->id = userId;
        SetServerTime(time);
        profile.ImportLocalUserData();
    }
};

// Keeps each value it is told in order, so a test sees how often the message came as well as what
// it said.
struct MusicPlayer : Component {
    std::vector<bool> heard;
    void OnSwitchMusic(bool isOn) { heard.push_back(isOn); }
};

}  // namespace

TEST_F(LocalUserProfileTest, EveryPlayerHasHisOwnEntries) {
    profile.SetIsRevertY(true);
    profile.SetStoreDay("2026-06-01");
    EXPECT_EQ(Preferences::GetInt("77_IsRevertY"), 1);
    LogIn(78, Monday);  // the keys have to notice this by themselves
    EXPECT_FALSE(profile.IsRevertY());
    EXPECT_EQ(profile.StoreDay(), "");
    LogIn(77, Monday);
    EXPECT_TRUE(profile.IsRevertY());
    EXPECT_EQ(profile.StoreDay(), "2026-06-01");
    // Without a player the key has no prefix at all: it is IsRevertY, not 0_IsRevertY.
    UserProfile::Inst()->id = 0;
    profile.SetIsRevertY(true);
    EXPECT_EQ(Preferences::GetInt("IsRevertY"), 1);
}

TEST_F(LocalUserProfileTest, WhoHasNotChosenSteersAsHisDeviceCan) {
    EXPECT_TRUE(profile.IsControlPad()) << "nothing can be tilted";
    // Once a tilt has been fed and the engine has stepped, the default after the next login is
    // tilting instead of the pad.
    Input::Feed({.kind = InputKind::Tilt, .tilt = {0, -1, 0}});
    engine.Step(0.1f);
    LogIn(77, Monday);
    EXPECT_FALSE(profile.IsControlPad());
    profile.SetIsControlPad(true);
    Preferences::Reload();  // as after a kill
    LogIn(77, Monday);
    EXPECT_TRUE(profile.IsControlPad());
}

TEST_F(LocalUserProfileTest, TheTokenIsNeitherSharedNorInTheClear) {
    // A token in a plain entry is still accepted, but the first reading removes that entry. The
    // second reading has to find the token elsewhere.
    Preferences::SetText("77_Token", "old");
    EXPECT_EQ(profile.Token(), "old");
    EXPECT_FALSE(Preferences::Has("77_Token"));
    EXPECT_EQ(profile.Token(), "old");
    profile.SetToken("new");
    EXPECT_EQ(profile.Token(), "new");
    // Saving puts the file on disk so that it can be searched. The search minds upper and lower
    // case, so no other entry written in this test may contain the small letters "new".
    profile.Save();
    EXPECT_THAT(*Files::Read(Files::PersistentFolder() + "/preferences.json"),
                testing::Not(testing::HasSubstr("new")));

    // A token set while nobody is logged in is dropped, so player 78 cannot inherit it afterwards.
    UserProfile::Inst()->id = 0;
    profile.SetToken("anybody's");
    EXPECT_EQ(profile.Token(), "");
    LogIn(78, Monday);
    EXPECT_EQ(profile.Token(), "");
}

TEST_F(LocalUserProfileTest, ScriptsKnowEntriesByName) {
    LuaEnvironment lua;
    lua.Expose([](const ClassInfo&) { return true; });
    // IsChecked1v1 is read and written in one line: it starts as false and ends as true, which
    // tests both directions.
    lua.Run(R"(local profile = ProfileMgr.LocalUserProfile()
               profile.IsRevertY = true
               profile.IsChecked1v1 = not profile.IsChecked1v1
               profile.StoreDay = "2026-06-01")",
            "test");
    EXPECT_TRUE(profile.IsRevertY());
    EXPECT_TRUE(profile.IsChecked1v1());
    EXPECT_EQ(profile.StoreDay(), "2026-06-01");
}

TEST_F(LocalUserProfileTest, PlanesAreNewUntilTheyAreLookedAt) {
    // Duplicates are dropped within a call and against the stored list, and the first appearance
    // sets the order: B01, B01, A01 and then A01 again leave B01, A01.
    profile.AddNewUnlockPlane({"B01", "B01", "A01"});
    profile.AddNewUnlockPlane({"A01"});
    EXPECT_EQ(profile.Prefs.GetString("NewUnlockPlane"), R"(["B01","A01"])");
    profile.ShowPlane("B01");
    EXPECT_FALSE(profile.IsNewUnlockPlane("B01"));
    EXPECT_TRUE(profile.IsNewUnlockPlane("A01"));
    // Text that cannot be parsed counts as an empty list and raises no error.
    profile.Prefs.SetString("NewUnlockPlane", "{damaged");
    EXPECT_FALSE(profile.IsNewUnlockPlane("A01"));
}

TEST_F(LocalUserProfileTest, PlanesAreRememberedByCategory) {
    EXPECT_EQ(profile.CurrentPlane(), "C01");
    EXPECT_EQ(profile.GetCurrentPlane(PlaneCategory::S), "");
    // S2 shares the entry of S: the plane is found under S, while asking for S2 itself gives
    // nothing.
    profile.SetCurrentPlane(PlaneCategory::S2, "S201");
    EXPECT_EQ(profile.GetCurrentPlane(PlaneCategory::S), "S201");
    EXPECT_EQ(profile.GetCurrentPlane(PlaneCategory::S2), "");
}

TEST_F(LocalUserProfileTest, ChoicesOutliveAGameThatEndsWhileThePlayerIsAway) {
    SceneObject::Create("services")->Add<AppSettings>();
    profile.SetCurrentPlane("C02");
    // Nothing calls Save here, so the choice has to reach storage through the pause before Reload
    // reads it back.
    Scenes::TellPause(true);
    Preferences::Reload();
    EXPECT_EQ(profile.CurrentPlane(), "C02");
}

TEST_F(LocalUserProfileTest, PlanesOfEventsAreChosenForAWeek) {
    constexpr auto C = PlaneCategory::C, S = PlaneCategory::S;
    profile.SetChoosePlane_ColSato(C, "C01");
    // This name is not handed back later: the getter answers with an empty string even within the
    // same week.
    profile.SetChoosePlane_CommonPayActivity(S, "not his");
    profile.SetCheckedWeaponOnSaleMsg(true);

    LogIn(77, Monday.AddDays(6));
    EXPECT_EQ(profile.GetChoosePlane_ColSato(C), "C01");
    EXPECT_EQ(profile.GetChoosePlane_LtGenVictor(C), "");
    EXPECT_EQ(profile.GetChoosePlane_CommonPayActivity(S), "");
    EXPECT_TRUE(profile.CheckedWeaponOnSaleMsg());

    // The eighth of June begins a new week, which empties the choices and the mark for the message
    // alike.
    LogIn(77, Monday.AddDays(7));
    EXPECT_EQ(profile.GetChoosePlane_ColSato(C), "");
    EXPECT_FALSE(profile.CheckedWeaponOnSaleMsg());
}

TEST_F(LocalUserProfileTest, HintsComeBack) {
    EXPECT_TRUE(profile.IsIAPPackHintShown());
    EXPECT_TRUE(profile.IsMonthlyHintShown());
    profile.SetIsIAPPackHintShown(false);
    profile.SetIsMonthlyHintShown(false);
    // Exactly two hours are not enough for the pack hint; one second more brings it back. The
    // monthly hint is still hidden then and returns by the next day.
    LogIn(77, Monday.AddHours(2));
    EXPECT_FALSE(profile.IsIAPPackHintShown());
    EXPECT_FALSE(profile.IsMonthlyHintShown());
    LogIn(77, Monday.AddHours(2).AddSeconds(1));
    EXPECT_TRUE(profile.IsIAPPackHintShown());
    EXPECT_FALSE(profile.IsMonthlyHintShown());
    LogIn(77, Monday.AddDays(1));
    EXPECT_TRUE(profile.IsMonthlyHintShown());
}

TEST_F(LocalUserProfileTest, ChestsKnowTheirMission) {
    EXPECT_EQ(profile.GetBattleChestSlotMissionID("2"), -1);
    profile.SetBattleChestSlotMissionID("2", 15);
    EXPECT_EQ(profile.GetBattleChestSlotMissionID("2"), 15);
    EXPECT_EQ(profile.Prefs.GetString("BattleChestEtc"), R"({"2":15})");
    // Damaged text reads as no missions, hence -1, and the next Set replaces it with a valid
    // object.
    profile.Prefs.SetString("BattleChestEtc", "[damaged");
    EXPECT_EQ(profile.GetBattleChestSlotMissionID("2"), -1);
    profile.SetBattleChestSlotMissionID("2", 16);
    EXPECT_EQ(profile.GetBattleChestSlotMissionID("2"), 16);
}

TEST_F(LocalUserProfileTest, MusicAndSoundBelongToTheLogin) {
    Identifys::SetUserId("1001");
    // The prefix is the user id of the login, not the profile id 77.
    Preferences::SetInt("1001_SoundOn", 2);
    LocalSettings& settings = ProfileMgr::LocalSettings();
    EXPECT_TRUE(settings.MusicOn());
    EXPECT_FALSE(settings.SoundOn());  // a value that is neither 1 nor 0

    auto* player = SceneObject::Create("music")->Add<MusicPlayer>();
    Messenger::AddListener(MessengerName::MSG_SwitchMusic, player, &MusicPlayer::OnSwitchMusic);
    settings.SetMusicOn(false);
    settings.SetSoundOn(true);
    EXPECT_EQ(player->heard, std::vector{false});
    // The default of 1 keeps a missing entry from passing for a stored 0.
    EXPECT_EQ(Preferences::GetInt("1001_MusicOn", 1), 0);
    EXPECT_EQ(Preferences::GetInt("1001_SoundOn"), 1);
}

TEST_F(LocalUserProfileTest, SnapshotsWaitWhileTheyAreFrozen) {
    SnapshotProfile& before = ProfileMgr::SnapshotProfile();
    UserProfile::Inst()->SetGold(100);
    before.TakeSnapshot();
    UserProfile::Inst()->SetGold(250);
    // True freezes: TakeSnapshot then changes nothing, so 100 stays although the gold is 250 by
    // now. After false the next TakeSnapshot reads the gold again.
    before.FreeSnapshot(true);
    before.TakeSnapshot();
    EXPECT_EQ(before.Gold(), 100);
    before.FreeSnapshot(false);
    before.TakeSnapshot();
    EXPECT_EQ(before.Gold(), 250);
}
