/*
 * Runs lines of Lua against the game's C++ classes and checks that enums, tables, lists and
 * functions cross between the two languages. Run turns the results of a line into one text, which
 * is compared with a fixed text or with the same call made in C++. Other checks look at what a
 * line leaves behind, such as an event heard, a page shown or a stored preference. Globals live on
 * from one Run to the next within a test, so later lines can build on earlier ones.
 */
#include "engine/data/Texts.h"
#include "engine/script/LuaEnvironment.h"
#include "engine/system/Preferences.h"
#include "game/battle/flight/effects/ShakeType.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/Hit.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/display/UIDataUtils.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/ActivityManager.h"
#include "game/store/CostHelper.h"
#include "game/tutorial/pages/StoryDialog_UGUI.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/PageFixture.h"

using namespace engine;

namespace {

/// Runs lines as the debug console does, which may use all classes.
struct ConsoleLinesTest : PageFixture {
    ConsoleLinesTest() {
        console->Expose([](const ClassInfo&) { return true; }, true);
    }
    // This body runs before the members and PageFixture are destroyed, so the scripts are unloaded
    // while the fixture is still whole.
    ~ConsoleLinesTest() override { console->Unload(); }

    /// The results of the line, with a space between them.
    Text Run(const std::string& line) {
        std::vector<Text> texts;
        // IsNone has to be asked first, as a nil has no type to print it with.
        for (const Boxed& value : console->Run(line))
            texts.push_back(value.IsNone() ? "nil" : ToText(*value.Type(), value.Data()));
        return Join(texts, " ");
    }

    Ref<LuaEnvironment> console = Make<LuaEnvironment>();
};

// Keeps the argument of the last event of each kind. The handlers take C++ types, so what Lua
// sends has to be converted before it gets here.
struct Hearer : Component {
    void OnCreated() override {
        Listen(MessengerName::MSG_ShakeCameraBegin, &Hearer::OnShake);
        Listen(MessengerName::MSG_UnitDecreaseHP, &Hearer::OnHit);
    }
    void OnShake(ShakeType type) { shake = type; }
    void OnHit(const RoomTable& table) { hit = Hit::Read(table); }

    ShakeType shake = ShakeType::LostSpeed;
    Hit hit;
};

}  // namespace

TEST_F(ConsoleLinesTest, SendEventsWithEnumsAndTables) {
    const auto* hearer = SceneObject::Create("hearer")->Add<Hearer>();
    Run("Messenger.Broadcast_G1('ShakeCameraBegin', ShakeType.ShootByMissile)");
    EXPECT_EQ(hearer->shake, ShakeType::ShootByMissile);

    // hit is a global because a local would be gone when this Run ends, and the next two need it.
    Run("hit = Hit() hit.ActorNr = 7 hit.Damage = 5 hit.DamageSource = DamageSource.Missile");
    EXPECT_EQ(Run("return Hit.Read(hit:Table()).Damage"), "5");
    Run("Messenger.Broadcast_G1('UnitDecreaseHP', hit:Table())");
    EXPECT_EQ(hearer->hit.ActorNr, 7);
    EXPECT_EQ(hearer->hit.DamageSource, DamageSource::Missile);
    // An empty table can't become a ShakeType, and the error has to reach C++ as an exception.
    EXPECT_ANY_THROW(Run("Messenger.Broadcast_G1('ShakeCameraBegin', {})"));
}

TEST_F(ConsoleLinesTest, OpenPagesWithLists) {
    Run(R"(
        local lines = StoryDramaMgr.Inst():GetDialogTextList('OpenBoss_1')
        local param = PageParam()
        param:Add('dialogText', {lines[2], lines[1]})
        PageMgr.ShowPopPage('StoryDialog_UGUI', param)
    )");
    EXPECT_TRUE(Shown<StoryDialog_UGUI>());
}

TEST_F(ConsoleLinesTest, HandFunctionsToPages) {
    Run(R"(
        local param = PageParam()
        param:Add('centerbtnEvtHandle', function() answer = 'yes' end)
        PageMgr.ShowPopPage('ConfirmPage', param)
    )");
    Wait();
    dynamic_cast<UGUIDialogPage&>(*PageMgr::GetPage("ConfirmPage")).OnTapCenterBtn();
    Wait();
    EXPECT_EQ(Run("return answer"), "yes");
}

TEST_F(ConsoleLinesTest, FillTexts) {
    EXPECT_EQ(Run("return LanguageManager.GetValue('ChangeNameTips_2', 5000)"),
              LanguageManager::GetValue("ChangeNameTips_2", 5000));
    EXPECT_EQ(Run("return LanguageManager.GetValue('ChangeNameTips_2')"),
              LanguageManager::GetValue("ChangeNameTips_2"));
}

TEST_F(ConsoleLinesTest, GetWhatMethodsWriteIntoTheirArguments) {
    CostHelper::RefreshMoney(CostType::A1, 27);
    // The first result is what the method returns, the others are what it writes into its
    // arguments. The enum among them comes back as its number.
    EXPECT_EQ(Run("return CostHelper.CanExchangeValue(CostType.A1)"),
              Format("True {0} 20 2", static_cast<int>(CostType::A2)));
    EXPECT_EQ(Run("return select('#', ProfileMgr.FreeChestProfile():GetFreeChestState(1))"), "2");
}

TEST_F(ConsoleLinesTest, ReachStaticMethodsOfAllBases) {
    EXPECT_EQ(Run("return UIDataUtils.GetActivityRewardIcon('R-JB')"),
              UIDataUtils::GetActivityRewardIcon("R-JB"));
    EXPECT_EQ(Run("return PageHepler.GetIntPos(Direction.Top)"), "1");
    // C++ calls the method with three arguments, and Lua drops the two that the function doesn't
    // name.
    Run("hotfix(ActivityManager, 'ShowOARewardBubble', function(reward) shown = reward end)");
    ActivityManager::ShowOARewardBubble("R-JB:5", {}, {});
    EXPECT_EQ(Run("return shown"), "R-JB:5");
}

TEST_F(ConsoleLinesTest, AskForSeasonsAndPlanes) {
    // The numbers all differ, so a getter that reads the wrong field shows up in the text below.
    MedalRecordMgr::Inst()->LoadRecord(R"({
        "cur": {"T": 1, "max": 2}, "last": {"rank": 3, "startAt": "2027-03-01"},
        "best": {"T": 4, "max": 5, "rank": 6, "startAt": "2026-03-16"}})");
    EXPECT_EQ(Run(R"(
        local medals = MedalRecordMgr.Inst()
        return medals:GetCurrentSeasonMaxMedal(), medals:GetLastSeasonRank(), medals:GetLastSeasonTime(),
               medals:GetBestSeasonMedal(), medals:GetBestSeasonMaxMedal(), medals:GetBestSeasonRank(),
               medals:GetBestSeasonTime())"),
              "2 3 2027-03-01 4 5 6 2026-03-16");
    EXPECT_EQ(Run(R"(
        local planes, areOpen = PlaneEtcInfoMgr.Inst(), true
        for _, code in ipairs(planes:GetOpenPlaneList()) do areOpen = areOpen and planes:IsValidPlane(code) end
        PlaneRecordMgr.Inst():AddPlaneToOwnerPlanes('C01')
        return areOpen, planes:GetOwnedPlaneCount(PlaneCategory.C), planes:GetOwnedPlaneCount(PlaneCategory.B))"),
              "True 1 0");
}

TEST_F(ConsoleLinesTest, DrawBonusesThatStayUntilTheyAreRemoved) {
    // Draw is global so that the lines below can call it. Its text names the level and each bonus,
    // so equal texts mean equal draws, and its assert raises an error if two bonuses share a
    // category.
    Run(R"(function Draw()
        local bonuses, level = IapBonusDataMgr.Inst():GetRandomBonus(9, true)
        local text, categories = level .. ':', {}
        for _, bonus in ipairs(bonuses) do
            text = text .. ' ' .. bonus.id .. (bonus.etc or '')
            assert(not categories[bonus.cat] and bonus.dbType < BonusType.powerFragment)
            categories[bonus.cat] = true
        end
        return text, #bonuses
    end)");
    EXPECT_EQ(Run("return select(2, Draw())"), "2") << "money and a weapon";
    // The comparison takes just the first result of each call, the text. Both draws have to agree,
    // as the seed stays in the preferences until the record is removed.
    EXPECT_EQ(Run("return Draw() == Draw()"), "True");
    EXPECT_TRUE(Preferences::Has("IapBonusSeed"));
    Run("IapBonusDataMgr.Inst():RemoveRandomIapBonusRecord()");
    EXPECT_FALSE(Preferences::Has("IapBonusSeed"));
}
