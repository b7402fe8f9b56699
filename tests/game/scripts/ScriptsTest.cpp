/*
 * Checks the game's Lua scripts from loading to unloading: bundles supply the files, LuaEnvManager
 * runs the main script and hands its functions to the game, and scripts replace methods, hear
 * events and wait for callbacks. The tests put small scripts into bundles or run lines directly,
 * then look at the results, the C++ objects and the log, which the fixture records in two lists.
 * Time passes through engine.Step, so callbacks that wait need such a call. After Unload, nothing
 * an environment had pending or listening may still run.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/data/Texts.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/common/assets/ABManager.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/pages/PopPage_Sample.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/scripts/LuaEnvManager.h"
#include "game/scripts/ZQ_LuaHotfixConfig.h"
#include "game/scripts/ZQ_TestHotfix.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/ui/BindingModels.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

// The engine is the first member so that it exists before the scene objects are created. The log
// listener joins after them, in the constructor, so earlier messages are not recorded.
struct ScriptsTest : testing::Test {
    Engine engine;
    SceneObject* ui = SceneObject::Create("UI");
    LuaEnvManager* scripts = SceneObject::Create("Scripts")->Add<LuaEnvManager>();
    std::vector<std::string> infos, errors;
    const Log::Listener listener = [this](const std::string& text, const std::string&, LogType type) {
        (type == LogType::Log ? infos : errors).push_back(text);
    };

    ScriptsTest() {
        AddTemplateReaders();
        PageMgr::SetUIParent(ui);
        Log::AddListener(listener);
    }
    // The listener points at this fixture, so it has to leave the log before the lists are
    // destroyed.
    ~ScriptsTest() override { Log::RemoveListener(listener); }

    // Replaces the whole bundle: files that an earlier call put into it are gone unless they are
    // given again.
    static void AddScripts(const char* bundle, std::vector<std::pair<const char*, const char*>> files) {
        if (Bundle* old = Bundle::Find(bundle)) old->Unload();
        std::vector<BundleFormat::Entry> entries;
        for (const auto& [name, text] : files) entries.push_back({name, "lua", text});
        Bundle::Load(bundle, BundleFormat::Write(entries));
    }
    void RunMain(const char* text) {
        AddScripts("encrypted/script", {{"luaScript_main", text}});
        scripts->LoadMainSctipt();
    }
    // Gives the first result, or an empty Boxed for a line without any. The environment is asked
    // for each time, because Unload puts an end to the old one.
    Boxed Run(const std::string& text) {
        const auto results = scripts->Env().Run(text);
        return results.empty() ? Boxed() : results.front();
    }
};

}  // namespace

TEST_F(ScriptsTest, ReplaceMethodsOfEveryListedKindOfClass) {
    const Ref<ExpDataMgr> levels = Make<ExpDataMgr>();
    const Ref<RankEtcCfgData> ranks = Make<RankEtcCfgData>();
    const Ref<PopPage_SampleModel> model = Make<PopPage_SampleModel>();
    UGUIDialogPage* page = AddPage<UGUIDialogPage>("ConfirmPage", ui);
    const std::tuple<const char*, const char*, std::function<void()>> methods[] = {
        {"ExpDataMgr", "MaxLevel", [&] { levels->MaxLevel(); }},
        {"RankEtcCfgData", "GetRank", [&] { ranks->GetRank(5); }},
        {"GameEtcProfile", "IsBuyIAPAfterVersion160", [] { GameEtcProfile().IsBuyIAPAfterVersion160(); }},
        {"UGUIDialogPage", "OnTapClose", [&] { page->OnTapClose(); }},
        {"PopPage_SampleModel", "OnCreated", [&] { model->OnCreated(); }},
        {"TimeFormatter", "SecToMin", [] { TimeFormatter::SecToMin(60); }},
        {"GA.GameAnalysis", "SetLevel", [] { GA::GameAnalysis::SetLevel(1); }},
    };
    for (const auto& [type, method, call] : methods) {
        const std::string patch = Format("hotfix({0}, '{1}', ", type, method);
        // Of the two calls from C++, the first reaches the Lua function and makes calls 1. A
        // hotfix with nil then takes the function away again, so the second call leaves it at 1.
        Run("calls = 0 " + patch + "function() calls = calls + 1 return 7 end)");
        call();
        Run(patch + "nil)");
        call();
        EXPECT_EQ(Run("return calls").As<int>(), 1) << type;
    }
    EXPECT_TRUE(Run("return Map_DuelDataMgr ~= nil and Startup == nil").As<bool>()) << "only what is listed";
    EXPECT_EQ(Run("return LanguageManager.GetValue('no text')").As<Text>(), "no text");
}

TEST_F(ScriptsTest, UseTheValuesOfPagesLikePlainOnes) {
    const Ref<SquadronModel> model = Make<SquadronModel>();
    model->Gold = 1500;
    const auto use = Run(R"(return function(self)
        assert(self.Gold == 1500 and not self.IsReady and self.Leader.Name == 'Mira' and self.Rival == nil)
        self.Fuel, self.IsReady, self.Place, self.Rival = 0.5, true, Vector3(1, 2, 3), self.Leader
        self.Rival.Name = self.Rival.Name .. ' II'
        self.Gold = self.Gold + 1
        self.Gold = 1501
        self._privateGoldProperty:ValueChanged()
    end)");
    int changes = 0;
    model->Gold.OnChange.Add([&](bool) { ++changes; });
    use.As<Ref<AnyFunction>>()->Call({model});
    // Adding 1 to 1500 is the first change. Setting 1501 again tells nobody, and the explicit
    // ValueChanged is the second. The 1500 was set before the counter was added.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(model->Gold, 1501);
    EXPECT_EQ(model->Fuel, 0.5f);
    EXPECT_TRUE(model->IsReady);
    EXPECT_EQ(model->Place.Value, Vector3(1, 2, 3));
    // Rival was set to the same object as Leader, so the name given through Rival shows here too.
    EXPECT_EQ(model->Leader->Name.Value, "Mira II");
}

TEST_F(ScriptsTest, ChangeTheRecordsOfThePlayer) {
    Run(R"(ProfileMgr.ReputationProfile():LoadProfile('{"value": 45}'))");
    EXPECT_EQ(ProfileMgr::ReputationProfile().ReputationValue, 45);
    for (const MethodInfo& method : ClassInfo::Find("ProfileMgr")->methods)
        EXPECT_TRUE(Run(Format("return ProfileMgr.{0}() ~= nil", method.name)).As<bool>()) << method.name;
}

TEST_F(ScriptsTest, ReachAllThatIsListed) {
    // Lua reaches nested names through tables, so a name like GA::GameAnalysis is looked up as
    // GA.GameAnalysis.
    for (const Text& name : ZQ_LuaHotfixConfig::Names())
        EXPECT_TRUE(Run("return " + Replace(name, "::", ".") + " ~= nil").As<bool>()) << name;
    Run("hotfix(GameCtl_ColSato, 'AnnounceWave', print)");
    for (const ClassInfo* type : ClassInfo::All()) {
        if (!ZQ_LuaHotfixConfig::Contains(*type)) continue;
        for (const PatchInfo& method : type->patches)
            EXPECT_TRUE(method.slot && method.replacement) << type->name << "::" << method.name;
        for (const MethodInfo& method : type->methods)
            EXPECT_TRUE(method.signature->invoke) << type->name << "::" << method.name;
    }
}

TEST_F(ScriptsTest, ComeFromUpdatesBeforeThoseOfTheApplication) {
    AddScripts("resources/script", {{"tricks", "return 'old'"}, {"basics", "return 'basics'"}});
    AddScripts("encrypted/script", {{"tricks", "return 'new'"}});
    // Both bundles have tricks, and the one from encrypted/script wins. basics is found in the
    // other, without an error for the bundle that lacks it.
    EXPECT_EQ(Run("return require('tricks') .. ' ' .. require('basics')").As<Text>(), "new basics");
    EXPECT_THAT(errors, IsEmpty());
    EXPECT_THROW(Run("require 'nothing'"), LuaException);
    EXPECT_THAT(errors, ElementsAre("nothing文件不存在!"));
}

TEST_F(ScriptsTest, GiveTheGameNewFunctionsWhenTheyAreLoadedAnew) {
    const LuaFuncMgr& functions = scripts->FuncMgr();
    RunMain(
        "runs = (runs or 0) + 1 function CalcMedal(result, mine, theirs) return result + mine - theirs end");
    EXPECT_EQ(functions.CalcMedal(1, 5, 3), 3);
    EXPECT_THAT([&] { functions.GetPvpTerrain(); }, ThrowsMessage<Error>(HasSubstr("GetPvpTerrain")));

    Run("function GetPvpTerrain() return TerrainName.XS end");
    // Loading again picks up the function defined since, but doesn't run the script a second time,
    // so runs stays 1.
    scripts->LoadMainSctipt();
    EXPECT_EQ(functions.GetPvpTerrain(), TerrainName::XS);
    EXPECT_EQ(Run("return runs").As<int>(), 1);
    EXPECT_EQ(Run("return LuaEnvManager.Inst():FuncMgr().CalcMedal(1, 5, 2)").As<int>(), 4);

    scripts->Unload();
    // The reference to the functions outlives Unload, and CalcMedal keeps answering as before
    // until a new main script is loaded.
    EXPECT_EQ(functions.CalcMedal(1, 5, 3), 3);
    RunMain("function CalcMedal() return 100 end");
    EXPECT_EQ(functions.CalcMedal(1, 5, 3), 100);
    EXPECT_TRUE(Run("return runs == nil").As<bool>());
}

TEST_F(ScriptsTest, TellThePlayerThatACorrectionFailed) {
    auto* dialog = AddPage<UGUIDialogPage>("ConfirmPage", ui);
    dialog->Object()->SetActive(false);
    // Each text has just one half of the message of a failed hotfix, and the one after the loop
    // has both but isn't logged as an exception. None of them may open the dialog.
    for (const char* harmless : {"LuaException: something", "no field __Hotfix"})
        Log::Exception(Error(harmless));
    Log::Error("LuaException: no field __Hotfix");
    EXPECT_FALSE(dialog->Shown());

    errors.clear();
    RunMain("function CalcMedal() return 8 end hotfix('UGUIPosAndSizeAdapter', 'Start', print)");
    EXPECT_THAT(errors, ElementsAre("Lua 脚本载入报错! 请检查 luaScript_main ",
                                    HasSubstr("no field __Hotfix for UGUIPosAndSizeAdapter::Start")));
    EXPECT_EQ(dialog->Message.Value, "热修复没有生效");
    dialog->OnTapClose();
    EXPECT_TRUE(dialog->Shown());
    EXPECT_EQ(scripts->FuncMgr().CalcMedal(0, 0, 0), 8) << "the rest of the script counts";
}

TEST_F(ScriptsTest, AreCalledBackAfterAWait) {
    // note only makes a function, which is why the coroutine has to call the result itself. With
    // nil in place of a coroutine, the callback comes with the next frame.
    Run(R"(
        log = ''
        local function note(text) return function() log = log .. text end end
        local manager = LuaEnvManager.Inst()
        manager:YieldAndCallback(nil, note('frame '))
        manager:YieldAndCallback(function() coroutine.yield(Seconds(0.5)) note('waited ')() end, note('done '))
    )");
    EXPECT_EQ(Run("return log").As<Text>(), "");
    engine.Step(0.1f);
    EXPECT_EQ(Run("return log").As<Text>(), "frame ");
    for (int i = 0; i < 6; ++i) engine.Step(0.1f);
    EXPECT_EQ(Run("return log").As<Text>(), "frame waited done ");

    Run("LuaEnvManager.Inst():YieldAndCallback(nil, function() Debugger.LogForever('from old assets') end)");
    // The callback is still waiting for its frame and has to be dropped along with the
    // environment.
    scripts->Unload();
    engine.Step(0.1f);
    EXPECT_THAT(infos, IsEmpty());
}

TEST_F(ScriptsTest, HearTheEventsOfTheGameUntilTheyAreUnloaded) {
    // MarketFresh carries no text, so note writes fresh for it. The broken listener is added
    // before note to show that its error is logged and the next listener is still called.
    Run(R"(
        heard = ''
        function note(text) heard = heard .. (text or 'fresh') .. ' ' end
        Messenger.AddListener('MarketFresh', note)
        Messenger.AddListener('TestMsg', function() error('broken') end)
        Messenger.AddListener('TestMsg', note)
    )");
    SceneObject::Create("Keys")->Add<ZQ_TestHotfix>();  // listens to the same events, with their types
    Messenger::Broadcast(MessengerName::MSG_MarketFresh);
    Messenger::Broadcast(MessengerName::MSG_TestMsg, "one");
    Run("Messenger.Broadcast('MarketFresh') MessengerExtensions.Broadcast_G1('TestMsg', 'two')");
    EXPECT_EQ(Run("return heard").As<Text>(), "fresh one fresh two ");
    EXPECT_THAT(infos, ElementsAre("new Msg :one", "new Msg :two"));
    EXPECT_THAT(errors, ElementsAre(HasSubstr("broken"), HasSubstr("broken")));

    Run("Messenger.RemoveListener('TestMsg', note)");
    Messenger::Broadcast(MessengerName::MSG_TestMsg, "three");
    // Holding on to the old environment allows heard to be read after Unload, when Run would ask
    // another one.
    const Ref<LuaEnvironment> old = &scripts->Env();
    scripts->Unload();
    Messenger::Broadcast(MessengerName::MSG_MarketFresh);
    EXPECT_EQ(old->Run("return heard").front().As<Text>(), "fresh one fresh two ");
}

TEST_F(ScriptsTest, CallLaterAndOnceSomethingHolds) {
    Run(R"(
        KTools.Invoker.Inst():InvokeDelay(function() late = true end, 0.15)
        KTools.Invoker.Inst():InvokeEventWhile(function() done = true end, function() return late end, 1)
    )");
    // The delay of 0.15 isn't over after 0.1 seconds but is after 0.2. The second function waits
    // for late and follows in the same step.
    engine.Step(0.1f);
    EXPECT_TRUE(Run("return late == nil and done == nil").As<bool>());
    engine.Step(0.1f);
    EXPECT_TRUE(Run("return late and done").As<bool>());
}

TEST_F(ScriptsTest, AreTidiedUpOnceASecondWhileTheGameIsPaused) {
    Time::SetScale(0);
    // Nothing refers to the table, so the collector calls __gc once it gets to it, which makes its
    // work visible in the log.
    Run("setmetatable({}, {__gc = function() Debugger.LogForever('tidied up') end})");
    for (int i = 0; i < 900; ++i) engine.Step(0.001f);
    EXPECT_THAT(infos, IsEmpty());
    // The steps above came to 0.9 seconds, too short for a collection. Each of these is longer
    // than a second, and the loop ends with the first message, as the table may take more than one
    // round.
    for (int i = 0; i < 1000 && infos.empty(); ++i) engine.Step(1.1f);
    EXPECT_THAT(infos, ElementsAre("tidied up"));
}

TEST_F(ScriptsTest, KeysShowWhetherPatchesWork) {
    SceneObject::Create("Keys")->Add<ZQ_TestHotfix>();
    AddScripts("encrypted/script",
               {{"luaScript_main", "hotfix(ZQ.Calc, 'Add', function(self, a, b) return a * b end)"}});
    // P logs 11 at first and 30 once F has loaded the patch, which multiplies. Each key goes up
    // again before the step ends, so that the second P is a new press.
    for (const char* key : {"P", "F", "P", "M"}) {
        Input::Feed({.kind = InputKind::KeyDown, .text = key});
        Input::Feed({.kind = InputKind::KeyUp, .text = key});
        engine.Step(0);
    }
    EXPECT_THAT(infos, ElementsAre("11", "执行热更新.", "30", "new Msg :Hello", HasSubstr("Text"),
                                   "msg:Hello  iMsg:20", HasSubstr("Text")));
}

TEST_F(ScriptsTest, TheMainScriptRewardsCourageAndVariesEntrances) {
    GameFramework::ABManager::LoadInstalled({"encrypted/script"});
    scripts->LoadMainSctipt();
    EXPECT_THAT(errors, IsEmpty());
    const LuaFuncMgr& functions = scripts->FuncMgr();
    // With a result of 1 the change falls as both numbers rise, 50, 35 and 20 at 0, 3000 and 6000,
    // and grows when theirs is higher. A result of -1 takes no more than mine in these rows: 7 at
    // 7, and nothing at 0.
    const int cases[][4] = {
        // result, mine, theirs, change
        {1, 0, 0, 50},         {1, 3000, 3000, 35}, {1, 6000, 6000, 20},   {1, 0, 9000, 75},
        {1, 9000, 0, 10},      {0, 1000, 1000, 0},  {0, 1000, 9000, 5},    {-1, 3000, 3000, -20},
        {-1, 6000, 6000, -30}, {-1, 0, 9000, 0},    {-1, 3000, 9000, -10}, {-1, 9000, 0, -45},
        {-1, 7, 7, -7},
    };
    for (const auto& [result, mine, theirs, change] : cases)
        EXPECT_EQ(functions.CalcMedal(result, static_cast<float>(mine), static_cast<float>(theirs)), change)
            << result << " " << mine << " " << theirs;

    EXPECT_EQ(functions.GetEnterAnimIdx(GameMode::Map_Duel, 1), 0);
    std::set<int> seen;
    // -1 is no index, so the first draw is free, and after that none may repeat the one before it.
    // A hundred draws leave ample room to see all three.
    for (int i = 0, last = -1; i < 100; ++i) {
        const int index = functions.GetEnterAnimIdx(GameMode::Map_Duel, 3);
        EXPECT_NE(index, last);
        seen.insert(last = index);
    }
    EXPECT_THAT(seen, ElementsAre(0, 1, 2));
}
