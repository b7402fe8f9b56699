/*
 * Plays whole battles in a running engine, from the creation of a room to the result page and back
 * to the menu. Go steps the engine until a condition holds, while the tests strike units down to
 * bring a battle to its end quickly. The events collected on the way are then handed to the
 * server's count of enemies, which has to believe them. Besides the outcome, the tests look at
 * what a player sees and hears: cameras, lamps, engines, music, and the promises of a boost.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Light.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/audio/BGMController.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/hud/FightStatusPanel.h"
#include "game/battle/hud/PopPage_PausePage.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/boot/Level2.h"
#include "game/common/Constant.h"
#include "game/common/DataUtil.h"
#include "game/common/Messenger.h"
#include "game/common/SGData.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MissionFacts.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/boosts/PopPage_BuyPremium.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "localserver/battle/MissionEnemies.h"
#include "tests/game/StepUntil.h"
#include "tests/game/battle/ResultPage.h"
#include "tests/game/battle/SwiftBattle.h"

using namespace engine;

namespace {

/// Counts that would grow if battles left anything behind.
struct Leftovers {
    int objects = 0;
    size_t events = Messenger::EventTable().size();

    // The counts are taken at construction, so assigning {} to an older one measures anew.
    Leftovers() {
        Scenes::Visit(true, [this](SceneObject&) { return ++objects, false; });
    }
    bool operator==(const Leftovers&) const = default;
};

// GoogleTest prints values with this when a comparison fails, so the message shows both counts
// rather than bytes.
std::ostream& operator<<(std::ostream& out, const Leftovers& left) {
    return out << left.objects << " objects, " << left.events << " events with listeners";
}

struct BattlesTest : testing::Test {
    // The small terrains are loaded before the game opens. The constructor returns once the menu
    // is open, so each test can create a room at once.
    BattlesTest() {
        std::vector<BundleFormat::Entry> terrains;
        for (const char* name : {"HL", "HG", "HM", "XS", "HY", "DXG"})
            // Empty terrains, since the real ones take long to load.
            terrains.push_back({name, "scene", "Terrain"});
        Bundle::Load("small terrains", BundleFormat::Write(terrains));
        Startup::Open("Level2_3D");
        Photon::PhotonPlugin::Create();
        Go([] { return Level2::IsOpen(); });
    }

    // ASSERT_TRUE may only stand in a function that returns void, hence not in the constructor. On
    // failure it leaves Go alone, and the caller goes on.
    void Go(const std::function<bool()>& isDone) { ASSERT_TRUE(StepUntil(engine, isDone)); }

    /// Fights a battle in which one side crashes as soon as it comes.
    void Fight(GameMode mode, TerrainName terrain, bool wins) {
        using Photon::RoomPropertyKey;
        const int level = mode == GameMode::Map_AirRaid ? 7 : 1;  // with more radars than he has to destroy
        ASSERT_TRUE(Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(
                        mode, terrain, {{RoomPropertyKey::MissionID, level}})
                        ->Succeeded());
        // The room is ready before the battlefield is, so the player's plane has to be awaited
        // before anything can be struck down.
        Go([] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
        // At most 4000 steps of 0.05 seconds, that is 200 seconds of the game, so a battle that
        // never ends fails instead of hanging. Striking at each step also catches those who come
        // with later waves.
        for (int i = 0; i < 4000 && !BattleManager::IsGameOver(); ++i) {
            engine.Step(0.05f);
            StrikeDownAll(wins);
        }
        ASSERT_TRUE(BattleManager::IsGameOver()) << ToText(mode);
        const Json battle = BattleEventsCollector::Inst()->CollectEvents();
        // The mission's result has to be the last event, with nothing noted after it.
        EXPECT_EQ(battle["Events"].Items().back()["m"].Number(), wins ? 1 : -1) << ToText(mode);
        SeeServerBelieve(battle);
        // Only a victory completes the counters; after a defeat they may rightly stand at "2/5".
        if (wins) SeeAllCounted();
        SeeResult(wins);
        // The menu may be open while the battle is still being unloaded, so both are awaited
        // before anything is counted.
        Go([] { return Level2::IsOpen() && !Scenes::IsLoaded("Level4"); });
        engine.Step(12);  // gives delayed changes their time
        EXPECT_TRUE(Photon::GameRoomMgr::Inst()->IsWating());
    }

    static void SeeServerBelieve(const Json& battle) {
        const auto status = ReadRecord<BattleStatus>(battle);
        // Count throws when the events don't fit the mission, and the battle is printed to show
        // which they were.
        EXPECT_NO_THROW(MissionEnemies(status).Count(status)) << battle.Write();
    }

    /// Lines such as "2/5" have come to their end.
    static void SeeAllCounted() {
        for (const auto& line : FightStatusPanel::Inst()->lines) {
            if (!line->IsActiveSelf()) continue;
            const Text text = line->Find("Text")->Get<Label>()->Text();
            const auto numbers = DataUtil::ParseStringList(text, '/');
            // "5/5" passes and "2/5" fails; a line that doesn't split into two parts is no counter
            // and is passed over.
            if (numbers.size() == 2) EXPECT_EQ(numbers[0], numbers[1]);
        }
    }

    void SeeResult(bool wins) {
        Go([] { return HurryToResultPage() != nullptr; });
        auto* page = HurryToResultPage();
        ASSERT_TRUE(page && page->Shown() && page->IsAnimationFinished);
        EXPECT_EQ(page->VictoryVisible, wins);
        // Leads back to the menu, for which Fight waits next.
        page->OnTapMenu();
    }

    Engine engine;
};

}  // namespace

TEST_F(BattlesTest, EachMissionIsWonAndLostAndLeavesNothingBehind) {
    std::vector modes{GameMode::DrGhost, GameMode::ColSato, GameMode::LtGenVictor};
    for (const MissionFacts& mission : MissionFacts::All()) modes.push_back(mission.mode);
    const int Missions = static_cast<int>(modes.size());
    Leftovers first;
    // Three rounds over all modes. The outcome alternates both along the list and from round to
    // round: the first mode is won, lost and won, the second lost, won and lost. After two rounds
    // each mode has been seen both ways.
    for (int i = 0; i < 3 * Missions && !HasFailure(); ++i) {
        Fight(modes[i % Missions], static_cast<TerrainName>(i % 6), (i % Missions + i / Missions) % 2 == 0);
        // Measured only after two rounds, when whatever is created once and kept is already there.
        // A third round that adds anything then shows a leak.
        if (i + 1 == 2 * Missions) first = {};
    }
    EXPECT_EQ(Leftovers(), first);
}

TEST_F(BattlesTest, AnOfficerComesWithHisLastWaveThoughThePlayersRobotFalls) {
    using Photon::RoomPropertyKey;
    constexpr int Stage = 9;  // it is for two, and has no reward
    // A mark left by another officer; it has to be gone when this battle is over.
    SGData::Put(Constant::Mark_DefeateLtGenVictor, 3, SGData::DataScope::Game);
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::ColSato, TerrainName::HY,
                                                           {{RoomPropertyKey::MissionID, Stage}});
    // Added up over all steps, so a unit must vanish once struck down; if it were still listed at
    // the next step, it would count twice.
    int bosses = 0, robots = 0;
    for (int i = 0; i < 4000 && !BattleManager::IsGameOver(); ++i) {
        engine.Step(0.05f);
        if (!BattlefieldUnitsMgr::Exist()) continue;
        if (FightStatusPanel::Exist()) EXPECT_NE(FightStatusPanel::Inst()->clock->Text(), "00:00");
        // A list of its own, so that striking units down doesn't disturb the loop over them.
        const auto units = BattlefieldUnitsMgr::Inst()->GetAllUnits();
        for (const auto& unit : units) {
            // The player is spared, but his robot is not: the waves have to go on without it.
            if (unit->IsMyself()) continue;
            bosses += unit->SpecificType == SpecificType::BossPlanes;
            robots += unit->SpecificType == SpecificType::RobotPlanes;
            StrikeDown(*unit);
        }
    }
    std::vector<int> waves;
    const Json battle = BattleEventsCollector::Inst()->CollectEvents();
    SeeServerBelieve(battle);
    for (const Json& event : battle["Events"].Items())
        if (event["e"].Number() == 30) waves.push_back(static_cast<int>(*event["m"].Number()));
    EXPECT_EQ(waves, (std::vector{1, 2, 3, 4}));
    EXPECT_EQ(bosses, 1);
    EXPECT_EQ(robots, 1);
    const auto* result = FightStatusDataMgr::Inst();
    EXPECT_EQ(result->GameResult, GameResult::Win);
    EXPECT_GT(result->RewardGold, 0);
    Go([] { return HurryToResultPage() != nullptr; });
    EXPECT_EQ(HurryToResultPage()->BoundsTip.Value, "9 of 10 won");
    // Taken out as it is read, so the mark has to carry the number of the beaten stage.
    EXPECT_EQ(SGData::PopInt(Constant::Mark_DefeateColSato, 0, SGData::DataScope::Game), Stage);
    EXPECT_FALSE(SGData::HasKey(Constant::Mark_DefeateLtGenVictor, SGData::DataScope::Game));
}

TEST_F(BattlesTest, IsHeardFromWhereItIsSeenAndTheEntrancesLampGoesOutWithItsFilm) {
    const auto lamps = [] { return std::ranges::count(Light::All(), LightKind::Point, &Light::kind); };
    // One step is made first, to let the listener follow a change of camera.
    const auto listen = [this](const Camera* camera) {
        engine.Step(0.05f);
        ASSERT_EQ(CameraManager::Inst()->CurrentCamera(), camera);
        const Vector3 ear = AudioListener::Current()->Object()->Position();
        EXPECT_LT(Vector3::Distance(ear, camera->Object()->Position()), 1);
    };
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Duel, TerrainName::HY,
                                                           {{Photon::RoomPropertyKey::MissionID, 1}});
    Go([] { return EnterAnimMgr::IsPlayingNow() && CameraManager::Inst()->mainCamera; });
    auto* cameras = CameraManager::Inst();
    listen(cameras->movieCamera);
    EXPECT_EQ(lamps(), 1);
    Go([] { return !EnterAnimMgr::IsPlayingNow(); });
    EXPECT_EQ(lamps(), 0);
    listen(cameras->mainCamera);
    cameras->ChangeToTempCamera(false);
    listen(cameras->tempCamera);

    const Vector3 right = BattlefieldUnitsMgr::Inst()->Player()->Right();
    // Light travels along the direction it looks in, so looking towards -right it falls on the
    // plane's right side.
    SceneObject::Create("Sun")->Add<Light>()->Object()->SetRotation(Quaternion::LookRotation(-right));
    EnterAnimMgr::Inst()->StartRoutine(EnterAnimMgr::Inst()->PlayPlayerBeginAnim(false));
    // Proves that the film is running, since without it there would be no lamp either.
    EXPECT_TRUE(EnterAnimMgr::IsPlayingNow());
    EXPECT_EQ(lamps(), 0) << "the sun lights the side that is seen";
}

TEST_F(BattlesTest, EnginesAreSilentInAPauseAndAfterTheEndWhileMusicFades) {
    // A source that plays but is muted doesn't count as heard.
    const auto engines = [] {
        return std::ranges::count_if(Scenes::FindAll<AudioSource>(), [](const AudioSource* source) {
            return source->IsPlaying() && !source->mute && source->clip->name == "engine";
        });
    };
    const auto* music = BGMController::Inst()->Object()->Get<AudioSource>();
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Duel, TerrainName::HY,
                                                           {{Photon::RoomPropertyKey::MissionID, 1}});
    // More than one, so that others are heard besides the player's own plane.
    Go([&] { return engines() > 1; });
    auto* pause = PageMgr::ShowPopPage<PopPage_PausePage>();
    Go([&] { return pause->IsFinishedBringIn(); });
    EXPECT_EQ(engines(), 0);
    pause->Hide();
    Go([&] { return engines() > 1; });

    const float loud = music->volume;
    for (int i = 0; i < 4000 && !BattleManager::IsGameOver(); ++i) {
        engine.Step(0.05f);
        StrikeDownAll(true);
    }
    // Half a second lies within the fade: the music is already quieter than before, but not yet
    // silent.
    engine.Step(0.5f);
    EXPECT_EQ(engines(), 0);
    EXPECT_TRUE(music->IsPlaying());
    EXPECT_TRUE(music->volume > 0 && music->volume < loud);
    Go([] { return HurryToResultPage() != nullptr; });
    EXPECT_EQ(engines(), 0);
    // The same source has moved on to the tune of victory, which plays once.
    EXPECT_EQ(music->clip->name, "music-victory");
    EXPECT_FALSE(music->loop);
}

TEST_F(BattlesTest, ABoostDoesWhatItsPageSays) {
    const Premium& offer = *PremiumDataMgr::Inst()->GetPremium(PremiumType::Attack);
    // Exactly the price, so the purchase can be paid for whatever the player owned before.
    CostHelper::IncreaseMoney(offer.Price);
    auto* shop = PageMgr::ShowPopPage<PopPage_BuyPremium>(offer);
    Go([&] { return shop->IsFinishedBringIn(); });
    shop->OnTapPurchase();
    // Taken after the purchase, and before the room is created, so that the boost is part of it.
    UserProfile::TakeSnapshot();
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Duel, TerrainName::HY,
                                                           {{Photon::RoomPropertyKey::MissionID, 1}});
    Go([] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
    const auto& plane = *BattlefieldUnitsMgr::Inst()->PlayerUnitManager->Action;
    // The order has to follow the lines of the shop's page, since both are read by the same index:
    // missiles first, then the cannon.
    const std::pair<PlaneAttrType, float> measured[] = {{PlaneAttrType::MDmg, plane.MissileProperty->Damage},
                                                        {PlaneAttrType::CDmg, plane.CannonProperty->Damage}};
    for (int i = 0; i < 2; ++i) {
        const AttrGainItem& said = *shop->Gains.GetItem(i);
        const auto& [type, value] = measured[i];
        // The page has to name the damage that the plane really has in battle, formatted in the
        // same way.
        EXPECT_EQ(said.Value, UIDataUtils::FormatAttr(type, value));
        EXPECT_FALSE(said.Gain->IsEmpty());
    }
}
