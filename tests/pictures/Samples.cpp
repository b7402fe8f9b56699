/*
 * Collects sample pages of the game as pairs of a name and a function that brings one page up with
 * fixed content. The helpers put the singletons and managers into a chosen state first, then ask
 * PageMgr for the page, and in some cases adjust the page that comes back. That order matters
 * wherever a page gets no arguments, since its values can then come only from the state set
 * before. AllSamples lists its own entries and appends those of the topic functions. Nothing here
 * resets the singletons, so a value set for one sample outlives it.
 */
#include "tests/pictures/Samples.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/scene/Instantiate.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/pages/PopPage_MapResource.h"
#include "game/basemap/pages/UGUIMapDialog_Resource.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/hud/PopPage_CalibratePage.h"
#include "game/battle/hud/PopPage_ControlPage.h"
#include "game/battle/hud/PopPage_PausePage.h"
#include "game/battle/hud/PopPage_SkipTutorial.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/reconnect/DisconnectPage.h"
#include "game/battle/reconnect/ReconnectPage.h"
#include "game/battle/results/DefeatAdvice.h"
#include "game/battle/tutorial/HUDTutorialPage_UGUI.h"
#include "game/boot/LoadingPage.h"
#include "game/common/Constant.h"
#include "game/common/LanguageManager.h"
#include "game/common/SGData.h"
#include "game/config/GameFuncMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PopPage_LevelUpPage.h"
#include "game/hangar/pages/PopPage_Sample.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/settings/pages/PopPage_CreditPage.h"
#include "game/settings/pages/PopPage_SettingPage.h"
#include "game/settings/pages/Setting_ChangeNamePage.h"
#include "game/settings/pages/Setting_Language.h"
#include "game/store/pages/PopPage_NeedMoreMoney.h"
#include "game/tutorial/PageAdapter.h"
#include "game/tutorial/StoryDramaMgr.h"
#include "game/tutorial/TutorialHint.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/tutorial/pages/StoryDialog_UGUI.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_Lock.h"
#include "game/ui/pages/PopPage_LongInfo.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"
#include "game/ui/widgets/FadeControl.h"
#include "game/ui/widgets/GeneralBubble.h"
#include "game/ui/widgets/PopTabsPage.h"
#include "game/ui/widgets/ScreenHelper.h"
#include "tests/game/battle/EmptyBattlefield.h"
#include "tests/pictures/ActivityPages.h"
#include "tests/pictures/AvatarPages.h"
#include "tests/pictures/ChestPages.h"
#include "tests/pictures/ChestSlotPages.h"
#include "tests/pictures/DeviceLinkPages.h"
#include "tests/pictures/DonationPages.h"
#include "tests/pictures/EventPages.h"
#include "tests/pictures/LeaguePages.h"
#include "tests/pictures/MarketPages.h"
#include "tests/pictures/MatchingPages.h"
#include "tests/pictures/OfferPages.h"
#include "tests/pictures/PlanePages.h"
#include "tests/pictures/ProfilePages.h"
#include "tests/pictures/ScorePages.h"
#include "tests/pictures/SharingPages.h"
#include "tests/pictures/SocialPages.h"
#include "tests/pictures/StorePages.h"
#include "tests/pictures/TaskPages.h"
#include "tests/pictures/TeamChestPages.h"
#include "tests/pictures/TeamPages.h"

namespace {

// Builds a long text from twelve numbered paragraphs, each ending in a line break, the last one
// too. The wording repeats, and only the number put in for {0}, from 1 to 12, tells them apart.
engine::Text Rules() {
    engine::Text rules = "";
    for (int week = 1; week <= 12; ++week)
        rules += engine::Format(
            "{0}. Medals count from Monday to Sunday. Whoever leaves a battle early keeps the loss, and the "
            "wing man is "
            "paid all the same.\n",
            week);
    return rules;
}

/// Shows the frame for tabs without a page in it.
void ShowTabs() {
    const auto frame = engine::Assets::Find<engine::Template>("PopTabs");
    auto* page = engine::Instantiate(frame->root, PageMgr::UIParent())->Add<PopTabsPage>();
    page->BtnText1 = "My team";
    page->BtnText2 = "Find a team";
    page->BtnText3 = "Ranks";
    page->CloseVisible = true;
    // There are as many page names here as button texts above; the middle one is the page that the
    // next line opens.
    page->SetTapPages("Members", "LockPage", "Ranks");
    PageMgr::ShowPopTabPage("PopTabs", "LockPage", {{"Func", "Social"}});
    page->BackVisible = true;
}

/// Shows the loading page with the longest texts.
void ShowLoading() {
    const auto page = engine::Assets::Find<engine::Template>("LoadingPage");
    auto* loading = engine::Instantiate(page->root, PageMgr::UIParent())->Get<LoadingPage>();
    // The fraction and the text are separate arguments, and nothing here derives one from the
    // other, so a change to the figures in the text leaves the progress at 0.62.
    loading->SetDownloadProgress(0.62f, "Heruntergeladen: 128,4 MB von 356,0 MB, 1,2 MB in der Sekunde");
    loading->LoadingTip =
        "Rakete im Anflug? Warte, bis sie nah ist, dann rolle scharf zur Seite. Danach hast du "
        "wenig Schwung, also bleib wachsam.";
}

/// Shows a bubble beside a button at this place.
void ShowBubble(const engine::Vector2& place, BubbleDirection direction) {
    // The button gives the bubble something to point at: its position and size are passed on
    // below. It has to be placed before Position is read, or the bubble would be told the wrong
    // spot.
    auto* button = engine::Rectangle::Create("Button", PageMgr::UIParent());
    button->SetAnchoredPosition(place);
    button->Object()->Add<engine::Image>()->SetSprite(engine::Assets::Find<engine::Sprite>("Icon_Gold"));
    PageMgr::ShowPopPage("GeneralBubble",
                         {{"title", "Gold"},
                          {"msg", "Pays for new planes and their equipment. Battles bring some."},
                          {"pos", button->Object()->Position()},
                          {"size", button->Size()},
                          {"dir", direction}});
}

/// Shows a base that the player has captured.
void ShowMine(const char* page) {
    const auto mine = engine::Make<MapBuilding_Boss>();
    mine->posId = "bx2";
    mine->matchLevel = 15;
    mine->resourceType = CostType::P1;
    // The last collection lies 20000 units of server time back, counted from the moment the sample
    // is shown, so the gap is the same on whatever day it runs.
    mine->lastCollectTime = TimeManager::InstAC()->ServerTime() - 20000;
    // The parameter is a plain character pointer. Turning one side into a std::string compares the
    // letters; comparing two pointers would compare addresses.
    if (page == std::string("PopPage_MapResource")) {
        PageMgr::ShowPopPage<PopPage_MapResource>(mine);
        return;
    }
    // The dialog does not take the base directly, as the page above does. It is bound to a
    // building object, so one is instantiated and given the base first.
    const auto site = engine::Assets::Find<engine::Template>("UIMapBuilding_ResPM");
    auto* building = engine::Instantiate(site->root, PageMgr::UIParent())->Need<UGUIMapBuilding_Resource>();
    building->SetBuildingData(mine);
    building->Object()->SetActive(false);  // hidden, since it belongs on the map
    auto* bubble = PageMgr::ShowPopPage(
        page, {{"pos", PageMgr::UIParent()->Position()}, {"size", engine::Vector2(180, 180)}});
    // ShowPopPage hands back a general page, hence the cast. Its result is used at once, so the
    // name passed in must belong to a UGUIMapDialog_Resource, as "MapDialog_Resource" does.
    dynamic_cast<UGUIMapDialog_Resource*>(bubble)->BindBuilding(building);
}

/// Shows what the player has around his plane in a battle.
void ShowHud() {
    // Builds the scene from the ground up: battlefield, plane, helpers, and last the HUD, which
    // finds them in place when it opens.
    engine::SceneObject* battle = AddEmptyBattlefield();
    Game::CloudContainer().CreatePlayerPlane("C01", "C1", "M1", {0, 2000, 0}, {}, 2);
    battle->Add<EnterAnimMgr>()->WasPlayedOnce = true;  // too late for this plane
    engine::Rectangle::Create("Screen", PageMgr::UIParent())->Object()->Add<ScreenHelper>();
    PageMgr::ShowBasePage<HUDPage>();
}

/// Sets the values that all pages with results show.
FightStatusDataMgr& EndBattle(GameMode mode, GameResult result, int gold) {
    // One scene object carries the managers of the battle. BattleManager is told to finish before
    // the others are added, so they join a battle that is already over.
    auto* managers = engine::SceneObject::Create("Battle");
    managers->Add<BattleManager>()->ManualFinish();
    managers->Add<FightTimeMgr>();
    managers->Add<DefeatAdvice>();
    // The reference points to a component of the scene object, so it holds only as long as that
    // object lives. A caller that needs more values sets them through it before showing its page.
    FightStatusDataMgr& battle = *managers->Add<FightStatusDataMgr>();
    Photon::GameRoomMgr::Inst()->GameMode = mode;
    UserProfile::Inst()->id = 1;
    UserProfile::Inst()->SetExp(250);
    battle.GameResult = result;
    battle.RewardGold = gold;
    return battle;
}

/// Shows the result of a duel.
void ShowResult(GameResult result, int victoryGold, int gold, int exp, int chest) {
    FightStatusDataMgr& battle = EndBattle(GameMode::Map_Duel, result, gold);
    // A win reads 3 to 1. Any other result, a draw included, reads 1 to 3, so this helper suits
    // wins and losses only.
    battle.TeammateScore = result == GameResult::Win ? 3 : 1;
    battle.OpponentScore = result == GameResult::Win ? 1 : 3;
    battle.VictoryGold = victoryGold;
    battle.RewardExp = exp;
    battle.RewardChestId = chest;
    PageMgr::ShowPopPage("PopPage_GameOverMap");
}

/// Shows the result of a battle against others, two of whom are still in the room.
void ShowVersus(GameResult result, int victoryGold, int gold, int medal, int chest) {
    FightStatusDataMgr& battle = EndBattle(GameMode::PHOTON_VER_2V2, result, gold);
    // Two conditions give three outcomes: a win reads 6 to 4, a loss 2 to 6, and a draw,
    // GameResult::Planish, 6 to 6.
    battle.TeammateScore = result == GameResult::Lose ? 2 : 6;
    battle.OpponentScore = result == GameResult::Win ? 4 : 6;
    battle.VictoryGold = victoryGold;
    battle.RewardMedal = medal;
    // Experience follows from the result and not from a parameter: 60 for a win, 0 for a loss or a
    // draw.
    battle.RewardExp = result == GameResult::Win ? 60 : 0;
    battle.TeamChestContributeScore = 3;
    // The value is stored as it comes. AllSamples passes 12, 0 and, for the "-limit" sample, -1,
    // which also goes in as the victory gold there.
    battle.RewardChestId = chest;
    PageMgr::ShowPopPage("PopPage_GameOverVersus");
}

/// Shows the result of a cup or a challenge, with the chest that grows.
void ShowChallenge(const char* page, GameMode mode, GameResult result, int planesForTeam = 0) {
    FightStatusDataMgr& battle = EndBattle(mode, result, 0);
    // A win reads 6 to 3, any other result 3 to 6.
    battle.TeammateScore = result == GameResult::Win ? 6 : 3;
    battle.OpponentScore = result == GameResult::Win ? 3 : 6;
    // The amounts below are the same after a loss, so they do not show whether the chest grew;
    // this flag does.
    battle.IsChestUpgrade = result == GameResult::Win;
    battle.ChestIncreaseGold = 900;
    battle.ChestIncreaseBlueprint = 16;
    battle.ChestIncreaseChip = 4;
    battle.TeamChestContributeScore = planesForTeam;
    Photon::RoomClient::Inst()->ChangePlayerProperties(
        {{Photon::PlayerPropertyKey::ActMode, ActMode::B_2v2}});
    PageMgr::ShowPopPage(page);
}

/// Shows the page to a player who is out while his side fights on.
void ShowWatching(GameMode mode, const char* page) {
    // Unlike EndBattle, this adds no FightStatusDataMgr and does not call ManualFinish: the battle
    // has to count as still running, and there is no result to show yet.
    engine::SceneObject::Create("Battle")->Add<BattleManager>();
    Photon::GameRoomMgr::Inst()->GameMode = mode;
    PageMgr::ShowPopPage(page);
}

// Shows a one-against-one that was called off, with a draw as its result. Both flags are set, one
// for the calling off and one for the lack of another side. The scores are left as the manager
// starts them.
void ShowCalledOff() {
    FightStatusDataMgr& battle = EndBattle(GameMode::PHOTON_VER_1V1, GameResult::Planish, 0);
    battle.IsCalledOff = battle.HadNoOtherSide = true;
    PageMgr::ShowPopPage("PopPage_GameOverVersus");
}

// Shows a win with 310 gold and a chest that has grown. The scores are not set, so they keep the
// values that a new FightStatusDataMgr starts with.
void ShowVictoryOverVictor() {
    FightStatusDataMgr& battle = EndBattle(GameMode::LtGenVictor, GameResult::Win, 310);
    battle.IsChestUpgrade = true;
    battle.ChestIncreaseGold = 480;
    battle.ChestIncreaseBlueprint = 12;
    battle.ChestIncreaseChip = 3;
    PageMgr::ShowPopPage("PopPage_GameOverLtGenVictor");
}

// Shows a win or a loss with the same 240 gold, since the amount does not depend on the result.
// Nothing further is filled in, so the reference from EndBattle is dropped.
void ShowBattleAgainstSato(GameResult result) {
    EndBattle(GameMode::ColSato, result, 240);
    PageMgr::ShowPopPage("PopPage_GameOverColSato");
}

/// Shows the world map with some bases, from near to one of them.
void ShowMap(const char* posId, float size) {
    UserProfile::Inst()->id = 1;
    UserProfile::Inst()->UserAlias = "Captain Longname";
    UserProfile::Inst()->SetLevel(9);
    LocalUserProfile::Inst()->SetIsOpenDrGhost(true);
    // The canvas gets no parent, unlike the pages that go below UIParent. It is handed to PageMgr
    // before MapUIPage opens.
    PageMgr::SetMapCanvas(engine::Instantiate(engine::Assets::Find<engine::Template>("MapUI")->root));
    // Each key is a place on the map with the record of its building. The place to focus need not
    // be among them: "a9" and "a16" are, while the samples for "a10", "a20" and "v3" point at
    // places without a record here.
    MapBuildingRecordMgr::Inst()->LoadRecord(R"({"pos": {
        "a1": {"bt": 2, "code": "1_1"}, "a4": {"bt": 2, "code": "2_2"}, "a7": {"bt": 2, "code": "8_3"},
        "a9": {"bt": 2, "code": "4_4"}, "a12": {"bt": 2, "code": "5_6"}, "a16": {"bt": 2, "code": "6_8"},
        "a19": {"bt": 2, "code": "7_9"}, "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold"},
        "bx1": {"bt": 3, "code": "9_4", "state": 2, "res": "T1"}, "b7": {"bt": 3, "code": "9_9"}}})");
    // The map then behaves as after a battle there.
    SGData::Put(Constant::Mark_FocusBuilding, engine::Text(posId), SGData::DataScope::Game);
    // An orthographic size grows with the area in view, so "-far" passes 15 and "-near" 6. Both
    // marks have to be stored before the page opens.
    SGData::Put(Constant::Mark_OrthographicSize, size, SGData::DataScope::Game);
    PageMgr::ShowBasePage("MapUIPage");
}

}  // namespace

// Returns the samples listed here, followed by those of the topic functions, in a fixed order.
// Names are not compared, so two samples with the same name would both stay in. A suffix after a
// hyphen marks another state of a page, as in "PopPage_GameOverMap-lost".
std::vector<Sample> AllSamples() {
    // No page of this list appears while it is built; that waits until show is called. The lambdas
    // capture nothing, so they can run long after this function has returned. A helper without
    // parameters, such as ShowTabs, can go in directly, while one with parameters needs a lambda
    // to supply them.
    std::vector<Sample> samples{
        {"MapUIPage", [] { ShowMap("a9", 10); }},
        {"MapUIPage-far", [] { ShowMap("a9", 15); }},
        {"MapUIPage-near", [] { ShowMap("a10", 6); }},
        {"MapUIPage-south", [] { ShowMap("a16", 8); }},
        {"MapUIPage-north", [] { ShowMap("a20", 8); }},
        {"MapUIPage-ghost", [] { ShowMap("v3", 8); }},
        {"PopTabs", ShowTabs},
        {"LoadingPage", ShowLoading},
        {"FadeControl",
         [] {
             const auto fade = engine::Assets::Find<engine::Template>("FadeControl");
             engine::Instantiate(fade->root)->Get<FadeControl>()->Fade(3, true, true, true);
         }},
        {"GeneralBubble", [] { ShowBubble({0, 100}, BubbleDirection::Bottom); }},
        {"GeneralBubble-edge", [] { ShowBubble({-860, -300}, BubbleDirection::Top); }},
        {"ConfirmPage",
         [] {
             UGUIDialogPage::Show("Connection lost",
                                  "The tower does not answer. Check your network, then try again.", nullptr,
                                  {"Try again"});
         }},
        {"ConfirmPage-two",
         [] {
             UGUIDialogPage::Show("Leave the battle?", "Your plane flies home without you.",
                                  "You keep what you have earned so far.", {"Stay here"}, {"Leave now"});
         }},
        {"ConfirmPage-chest",
         [] { UGUIDialogPage::Show("TeamBounds_Title", "TakenChest", nullptr, {"OpenTeamChest"}); }},
        {"ConfirmPage-away",
         [] {
             // Both lines of the dialog have the same shape, a label and an amount. The amounts
             // are texts, so the sign has to be written out.
             const auto change = [](const char* name, const char* amount) {
                 return LocalizeUtils::GetLabelled(name, amount);
             };
             UGUIDialogPage::Show("WhileAway", "MissedDesertion",
                                  change("Medal", "-12") + "\n" + change("ReputationScore", "-10"), {"Ok"});
         }},
        {"PayConfirmPage",
         [] {
             // The price below is 12500, so 20000 gold covers it and leaves 7500: the sample shows
             // a purchase that the player can pay.
             UserProfile::Inst()->SetGold(20000);
             UGUIDialogPage::ShowPayPage("Second missile rack", "Carry four homing missiles in place of two.",
                                         "The crew fits it at once.", {"Not now"}, {CostType::gold, 12500},
                                         {"Buy"});
         }},
        {"PopPage_NeedMoreMoney",
         [] {
             UserProfile::Inst()->SetDiamond(120);
             PageMgr::ShowPopPage<PopPage_NeedMoreMoney>(
                 std::vector<Cost>{{CostType::gold, 12500}, {CostType::T1, 14}, {CostType::B2, 3}});
         }},
        {"PopPage_NeedMoreMoney-diamonds",
         [] { PageMgr::ShowPopPage<PopPage_NeedMoreMoney>(std::vector<Cost>{{CostType::diamond, 60}}); }},
        {"Effects",
         [] {
             // Puts a template on the screen by name and returns the new object, so that a caller
             // can start it or use it as a parent, as the last two calls do.
             const auto add = [](const char* name, const engine::Vector2& place) {
                 const auto effect = engine::Assets::Find<engine::Template>(name);
                 auto* object = engine::Instantiate(effect->root, PageMgr::UIParent());
                 object->Get<engine::Rectangle>()->SetAnchoredPosition(place);
                 return object;
             };
             add("Sparkle", {-500, 0});
             add("Confetti", {400, -300});
             add("StarBurst", {-500, 300})->Get<UIParticleSystem>()->Play();
             const auto shine = engine::Assets::Find<engine::Template>("Shine");
             // The inner call runs first and its button becomes the parent, so the shine belongs
             // to the button and moves with it.
             engine::Instantiate(shine->root, add("ButtonPrimary", {-500, -350}));
         }},
        {"MapDialog_Common",
         [] {
             // This dialog gets its content as named values and not as a building object, so the
             // keys must be spelled as the page expects them. The level is a text here, not a
             // number.
             PageMgr::ShowPopPage(
                 "MapDialog_Common",
                 {{"title", "General Ironbeard"},
                  {"icon", "Icon_Boss_Epic"},
                  {"level", "12"},
                  {"goal", "Fight your way through to General Ironbeard, and come home in one piece."},
                  {"terrain", "Snowy fjord"},
                  {"reward",
                   std::vector<Cost>{{CostType::gold, 1530}, {CostType::T1, 20}, {CostType::P3, 1}}},
                  {"pos", PageMgr::UIParent()->Position()},
                  {"size", engine::Vector2(180, 180)}});
         }},
        {"MapDialog_Resource", [] { ShowMine("MapDialog_Resource"); }},
        {"PopPage_MapResource", [] { ShowMine("PopPage_MapResource"); }},
        {"PopPage_Sample",
         [] {
             // Gold, experience and the planes owned are set before the page opens, so that it
             // finds them. The record is a JSON list of plane codes, here with C01 alone.
             UserProfile::Inst()->SetGold(2000);
             UserProfile::Inst()->SetExp(100000);
             PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
             PageMgr::ShowPopPage<PopPage_Sample>(PlaneCategory::C);
         }},
        {"PopPage_SettingPage", [] { PageMgr::ShowPopPage<PopPage_SettingPage>(); }},
        {"Setting_Language",
         [] {
             // The page has to exist before its model can be reached, so the list is changed after
             // opening. The cast relies on "Setting_Language" naming a page of that class.
             auto* page = PageMgr::ShowPopTabPage("PopPage_SettingPage", "Setting_Language");
             auto& model = *dynamic_cast<Setting_Language*>(page)->StandardModel();
             model.MoreToCome = false;
             model.LanguageItemList.Fill(LanguageManager::SupportedLanguages(), &LanguageItem::SetUp);
         }},
        {"PopPage_CreditPage", [] { PageMgr::ShowPopPage<PopPage_CreditPage>()->Duration = 3; }},
        {"Setting_ChangeNamePage",
         [] {
             // The tutorial record and ChangeTime are set before the page opens, while the name
             // goes into its model afterwards. Its wide letters show how much room a name can
             // take.
             TutorialMgr::Inst()->LoadRecordData(R"({"ChangeName": 1})");
             UserAliasRecordMgr::Inst()->ChangeTime = 1;
             PageMgr::ShowPopPage<Setting_ChangeNamePage>()->StandardModel()->UserAlias = "Wwwwwwwwwwwwwwww";
         }},
        {"MaskPage", [] { UGUIMaskPage::ShowMaskPage(); }},
        {"PopPage_Lock",
         [] {
             PageMgr::ShowPopPage<PopPage_Lock>(
                 "Laboratory", "Here your engineers build equipment from the parts that you bring home.",
                 "Opens at level 8.", "icon-part");
         }},
        {"TipsPrefab", [] { TipsMar::Create("BpUnlimited"); }},
        {"RewardAnim",
         [] {
             const engine::Vector3 middle = PageMgr::UIParent()->Position();
             TipsMar::CreateRewardTip("Icon_Gold", "+12,500", middle, 0.8f);
             TipsMar::CreateRewardTip("Icon_Diamond", "+5", middle, 1.2f, {}, 0.6f);
         }},
        {"HUDPage", ShowHud},
        {"PopPage_PausePage",
         [] {
             Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Duel;
             PageMgr::ShowPopPage<PopPage_PausePage>();
         }},
        {"PopPage_SkipTutorial", [] { PageMgr::ShowPopPage<PopPage_SkipTutorial>(); }},
        {"PopPage_ControlPage", [] { PageMgr::ShowPopPage<PopPage_ControlPage>(); }},
        {"PopPage_CalibratePage", [] { PageMgr::ShowPopPage<PopPage_CalibratePage>(); }},
        {"HUDTutorialPage_UGUI",
         [] {
             // The warning belongs to the tutorial page, and the dialog opens after it. The
             // dialog's right button runs HideAllPopPage, which concerns both.
             PageMgr::ShowPopPage<HUDTutorialPage_UGUI>()->Warn("LeftTilt");
             PageMgr::ShowPopPage("BattlefieldGuideDialog",
                                  {{"msgTxt", LocalizeUtils::GetTutorialHint(TutorialHint::returnToHangar)},
                                   {"tapRightBtnHandle", engine::Callable<void()>(&PageMgr::HideAllPopPage)},
                                   {"rightBtnTxt", LanguageManager::GetValue("HANGAR")}});
         }},
        {"BattlefieldGuideDialog",
         [] {
             PageMgr::ShowPopPage("BattlefieldGuideDialog",
                                  {{"msgTxt", LocalizeUtils::GetTutorialHint(TutorialHint::introPlane)},
                                   {"tapBgHandle", engine::Callable<void()>(&PageMgr::HideAllPopPage)}});
         }},
        {"StoryDialog_UGUI-left",
         [] {
             PageAdapter::ShowStoryDialog(
                 {{"dialogText", StoryDramaMgr::Inst()->GetOpenBossDialogText(30)}, {"alpha", 0.8f}});
         }},
        {"StoryDialog_UGUI",
         [] {
             PageAdapter::ShowStoryDialog({{"dialogText", StoryDramaMgr::Inst()->GetOpenBossDialogText(27)},
                                           {"rightFigure", FigureTextureEnum::Boss_Epic},
                                           {"alpha", 0.8f}});
         }},
        {"StoryDialogSmall_UGUI",
         [] {
             // This dialog is asked to go on by itself and not to offer skipping, unlike the two
             // larger ones above, which leave both settings out.
             PageAdapter::ShowStoryDialogSmall(
                 {{"dialogText", StoryDramaMgr::Inst()->GetDrama_LtGenVictor(4)},
                  {"leftFigure", FigureTextureEnum::LtGenVictorSmall},
                  {"autoContinue", true},
                  {"allowSkip", false}});
         }},
        {"PopPage_GameOverColSato", [] { ShowBattleAgainstSato(GameResult::Win); }},
        {"PopPage_GameOverColSato-lost", [] { ShowBattleAgainstSato(GameResult::Lose); }},
        {"PopPage_GameOverLtGenVictor", [] { ShowVictoryOverVictor(); }},
        {"PopPage_GameOverMap", [] { ShowResult(GameResult::Win, 1250, 1420, 40, 12); }},
        {"PopPage_GameOverMap-lost", [] { ShowResult(GameResult::Lose, 0, 96, 0, 0); }},
        {"PopPage_GameOverMap-nothing", [] { ShowResult(GameResult::Lose, 0, 0, 0, 0); }},
        {"PopPage_GameOverVersus", [] { ShowVersus(GameResult::Win, 800, 1150, 12, 12); }},
        {"PopPage_GameOverVersus-limit", [] { ShowVersus(GameResult::Win, -1, 350, 9, -1); }},
        {"PopPage_GameOverVersus-lost", [] { ShowVersus(GameResult::Lose, 0, 140, -8, 0); }},
        {"PopPage_GameOverVersus-draw", [] { ShowVersus(GameResult::Planish, 0, 420, 0, 0); }},
        {"PopPage_GameOverVersus-watching",
         [] { ShowWatching(GameMode::PHOTON_VER_2V2, "PopPage_GameOverVersus"); }},
        {"PopPage_GameOverVersus-off", ShowCalledOff},
        {"PopPage_GameOverColSato-watching",
         [] { ShowWatching(GameMode::ColSato, "PopPage_GameOverColSato"); }},
        {"PopPage_GameOverLevelChallenge",
         [] {
             ShowChallenge("PopPage_GameOverLevelChallenge", GameMode::PHOTON_VER_2V2, GameResult::Win, 4);
         }},
        {"PopPage_GameOverLevelChallenge-lost",
         [] {
             ShowChallenge("PopPage_GameOverLevelChallenge", GameMode::PHOTON_VER_2V2, GameResult::Lose, 2);
         }},
        {"PopPage_GameOverLimitActivity",
         [] { ShowChallenge("PopPage_GameOverLimitActivity", GameMode::CLG_SC, GameResult::Win); }},
        {"PopPage_GameOverLimitActivity-lost",
         [] { ShowChallenge("PopPage_GameOverLimitActivity", GameMode::CLG_BB, GameResult::Lose); }},
        {"ReconnectPage", [] { ReconnectPage::ShowReconnect(2, 3); }},
        {"ReconnectPage-failed", &ReconnectPage::ShowReconnectFailed},
        {"DisconnectPage", [] { DisconnectPage::Show("ReconnectFailed", "Retry", {}); }},
        {"PopPage_LevelUpPage", [] { PageMgr::ShowPopPage<PopPage_LevelUpPage>(GameFuncMgr::ShopLimit()); }},
        {"PopPage_LongInfo", [] { PageMgr::ShowPopPage<PopPage_LongInfo>("Season rules", Rules()); }},
    };
    // The braces call the topic functions in the order written, before the first pass of the loop,
    // and the samples are then copied to the end of the list. A new topic function has to be added
    // here, or its samples do not reach the caller.
    for (const auto& pages :
         {PlanePages(),   ActivityPages(), EventPages(),      ChestPages(),    ChestSlotPages(),
          TaskPages(),    MatchingPages(), ScorePages(),      LeaguePages(),   MarketPages(),
          StorePages(),   OfferPages(),    DeviceLinkPages(), DonationPages(), TeamPages(),
          SharingPages(), SocialPages(),   TeamChestPages(),  ProfilePages(),  AvatarPages()})
        samples.insert(samples.end(), pages.begin(), pages.end());
    return samples;
}
