/*
 * Plays the start of the game from a device that is offline, where the fixture leaves it with an
 * open question. A test then goes online, with a PostServer as the update service where its
 * answers matter, and steps the engine until the expected dialog, scene or scripts appear. The
 * game moves only while the engine is stepped, so requests have to be answered between the steps.
 */
#include <gmock/gmock.h>

#include "engine/assets/Bundle.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "game/Startup.h"
#include "game/boot/Level0.h"
#include "game/boot/Level1.h"
#include "game/common/LanguageManager.h"
#include "game/player/net/ServerConfig.h"
#include "game/scripts/LuaEnvManager.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/StepUntil.h"
#include "tests/game/store/PostServer.h"

using namespace engine;
using GameFramework::AppUpdateMgr;

namespace {

/// The first scene on a device without a network, after the player was told so.
struct BootTest : testing::Test {
    BootTest() { Start(); }

    // A test calls this again for a second start, so it sets the address and the missing network
    // anew each time. It returns once a question is on the screen.
    void Start() {
        Startup::Run();
        ServerConfig::SetUrl("https://game.test/");
        System::SetOnline(false);
        EXPECT_TRUE(StepUntil(engine, [] { return !Question().IsNone(); }));
    }

    // None as long as no dialog is open. The page is checked first because the result of Find is
    // dereferenced.
    static Text Question() {
        const bool isOpen = PageMgr::IsPageActice("ConfirmPage");
        return isOpen ? Scenes::Find<UGUIDialogPage>()->Message.Value : Text();
    }

    static bool HasScripts() { return static_cast<bool>(LuaEnvManager::Inst()->FuncMgr().CalcMedal); }

    // Must stay above the reference, which is bound to its content. After reset and emplace the
    // new engine lies in the same storage, so the reference holds again, but it must not be used
    // in between.
    std::optional<Engine> engineOfThisStart{std::in_place};
    Engine& engine = *engineOfThisStart;
};

}  // namespace

TEST_F(BootTest, WhatTheServiceSaysIsShownAfterTheWaitForTheNetwork) {
    PostServer service;
    const auto settings = engine::Assets::Find<GameFramework::AppUpdateSettings>("AppUpdateSettings");
    settings->AppState = service.Address() + "/state";
    System::SetOnline(true);
    // Passed to StepUntil to serve the game while it is stepped. An empty head means that no
    // request has come.
    const auto answer = [&] {
        if (!service.ReceiveRequest(0).head.empty())
            service.Answer(R"({"Available": false, "Reason": "Back at noon"})");
    };
    const auto isShown = [] { return Question() == "Back at noon"; };
    EXPECT_TRUE(StepUntil(engine, isShown, answer));
    // Two seconds of game time, once before the tap and once after it, so a start that went on
    // would have had time to replace the question.
    const auto wait = [&] {
        for (int i = 0; i < 20; ++i) engine.Step(0.1f);
    };
    wait();
    Scenes::Find<UGUIDialogPage>()->OnTapCenterBtn();
    wait();
    EXPECT_EQ(Question(), "Back at noon") << "the start does not go on";
}

TEST_F(BootTest, ARecommendedVersionIsOfferedUntilThePlayerStaysWithHis) {
    PostServer service;
    const auto settings = engine::Assets::Find<GameFramework::AppUpdateSettings>("AppUpdateSettings");
    settings->AppState = settings->_baseUrl = service.Address();
    System::SetOnline(true);
    const auto answer = [&] {
        if (!service.ReceiveRequest(0).head.empty()) service.Answer(R"({"Upgrade": true, "Url": "a shop"})");
    };
    const auto isShown = [] { return Question() == LanguageManager::GetValue("VersionUpgradeMsg"); };
    // The right button leads back to the same question three times. Only the left one lets the
    // start go on to Level1.
    for (int i = 0; i < 3; ++i) {
        ASSERT_TRUE(StepUntil(engine, isShown, answer));
        for (int frame = 0; frame < 20; ++frame) engine.Step(0.1f);
        Scenes::Find<UGUIDialogPage>()->OnTapRightBtn();
        // Lets the tap take effect, as isShown could otherwise still find the question that was
        // just answered.
        engine.Step(0.1f);
    }
    ASSERT_TRUE(StepUntil(engine, isShown, answer));
    for (int frame = 0; frame < 20; ++frame) engine.Step(0.1f);
    Scenes::Find<UGUIDialogPage>()->OnTapLeftBtn();
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level1"); }, answer));
}

TEST_F(BootTest, ScriptsThatStoppedTheLastStartWaitForTheUpdateCheck) {
    EXPECT_TRUE(HasScripts());
    engineOfThisStart.reset();                // the game ends in the middle of the start
    Files::Delete(Files::TemporaryFolder());  // which other players of this user share
    engineOfThisStart.emplace();
    Start();
    EXPECT_FALSE(HasScripts());
    System::SetOnline(true);
    // Being online is enough here: the scripts come back without a tap on the dialog.
    EXPECT_TRUE(StepUntil(engine, HasScripts));
}

TEST_F(BootTest, TheLoadingPageStaysWhenAnUpdateReplacesTheOthers) {
    Scenes::Find<AppUpdateMgr>()->OnProcessAssetCompleted.InvokeContained();
    EXPECT_TRUE(Question().IsNone());
    EXPECT_TRUE(Scenes::Find<LoadingPage>());
}

TEST_F(BootTest, AFailedLoginDoesNotLeadToTheHangar) {
    // Runs for each scene that is loaded, hence the return when there is no Level1 yet. The field
    // is reached by its name, and the cast from void* is unchecked, so its type here must match
    // the declaration.
    Scenes::Loaded.Add([](const Text&, LoadMode) {
        auto* login = Scenes::Find<Level1>();
        if (!login) return;
        void* page = ClassInfo::Of(*login)->FindField("LoadingPage")->In(StartOf(login));
        *static_cast<Ref<LoadingPage>*>(page) = nullptr;  // an error in its first step
    });
    Scenes::Load("Level1");
    for (int i = 0; i < 10; ++i) engine.Step(0.1f);
    EXPECT_TRUE(Scenes::IsLoaded("Level1"));
    EXPECT_FALSE(Scenes::IsLoaded("Level2_3D"));
}
