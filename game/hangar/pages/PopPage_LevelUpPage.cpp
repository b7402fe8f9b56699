/*
 * Announces a new level with its diamonds and whatever it has opened, then may show a story dialog
 * and, after the page has closed, a request to rate the game. OnBringIn fills the model and hides
 * the entries; OnFinishBringIn starts the routine that reveals them one after another. IsTweening
 * is true from OnBringIn until the last entry is shown, and OnTapClose does nothing in that time.
 * Waits and animations run in real time, so they don't depend on the speed of the game.
 */
#include "game/hangar/pages/PopPage_LevelUpPage.h"

#include <algorithm>

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "engine/system/System.h"
#include "engine/tween/Animate.h"
#include "engine/ui/GroupOpacity.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/common/Android.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/config/UtilArgs.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/hall/Han.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/ServerConfig.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/PageAdapter.h"

using namespace engine;

namespace {

// The limit is a function and not a number, so the table can be constant while the limits are read
// when the page is shown.
struct Feature {
    int (*level)();
    const char* message;
    const char* icon;
    const char* page;
};
constexpr Feature Features[] = {
    {&GameFuncMgr::ShopLimit, "GameFuncUnlock_Shop", "icon-shop", "PopPage_Store"},
    {[] { return UtilArgs::Inst()->UnlockDrGhost; }, "GameFuncUnlock_DrGhost", "icon-skull", "MapUIPage"},
    {&GameFuncMgr::SocialLimit, "GameFuncUnlock_Social", "icon-team", "SocialPage"},
    {&GameFuncMgr::LabLimit, "GameFuncUnlock_Lab", "icon-part", "PopPage_Alteration"},
    {&GameFuncMgr::Pvp1Limit, "GameFuncUnlock_Pvp1", "icon-trophy", "PopPage_ChoosePvpPage"},
    {&GameFuncMgr::Pvp2Limit, "GameFuncUnlock_Pvp2", "icon-trophy", "PopPage_ChoosePvpPage"},
    {&GameFuncMgr::Pvp4Limit, "GameFuncUnlock_Pvp4", "icon-trophy", "PopPage_ChoosePvpPage"},
    {&GameFuncMgr::DailyTaskLimit, "GameFuncUnlock_DailyTask", "icon-list", "PopPage_DailyTask"},
};

/// What the new level has opened: a feature, or a plane.
struct News {
    Text message;
    Text icon;
    Text planePicture;
};

/// Whether what opens at this limit is new to who has just gained so many levels.
bool IsNew(int limit, int level, int gained) { return limit <= level && limit > level - gained; }

/// How many levels bring diamonds: all that a battle has brought, otherwise only one.
int RewardedLevels() {
    // A battle that counted three levels gives 3. A count of zero still gives 1, and so does a
    // level gained without battle data.
    return FightStatusDataMgr::Exist() ? std::max(FightStatusDataMgr::Inst()->LevelUpCnt, 1) : 1;
}

Text AnyOf(const char* kind, int count) {
    // The second bound lies one past the last number: kind A with a count of 6 gives a key from
    // UpCon_Rnd_A1 to UpCon_Rnd_A6. The count must therefore match the texts that exist.
    return Format("UpCon_Rnd_{0}{1}", kind, Random::Shared().Range(1, count + 1));
}

}  // namespace

void PopPage_LevelUpPageModel::ShowLevel(int level, int gained) {
    Level = level;
    // With 10 diamonds for a level and three rewarded levels the text is "+30". The count comes
    // from the battle's data, not from the gained parameter.
    RewardDiamondAmount =
        Format("+{0}", RewardedLevels() * CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd);
    std::vector<News> news;
    // At level 10 with 3 gained, limits of 8, 9 and 10 are new. A limit of 7 is not, because the
    // player had reached it before.
    for (const Feature& feature : Features)
        // Features that this version of the game lacks are not announced.
        if (IsNew(feature.level(), level, gained) && Assets::Find<Template>(feature.page))
            news.push_back({LanguageManager::GetValue(feature.message), feature.icon, ""});
    for (const Text& plane : FightStatusDataMgr::NewUnlockedAndOwnedPlane())
        news.push_back({LanguageManager::GetValue("UnlockNewPlane", LocalizeUtils::GetPlaneFullName(plane)),
                        "", UIDataUtils::GetPlaneTexturePath(plane)});
    // A feature fills the icon and a plane the picture; the other field is set to an empty text,
    // so nothing remains from what the item showed before.
    UnlockItems.Fill(news, [](UILevelUpUnlockItem_UGUI& item, const News& one) {
        item.Msg = one.message;
        item.Icon = one.icon;
        item.PlanePicture = one.planePicture;
    });
}

void PopPage_LevelUpPageModel::OnTapClose() {
    if (!IsTweening) AbstractMode::OnTapClose();
}

void PopPage_LevelUpPage::OnBringIn() {
    const auto params = Param.As<Params>();
    level = params.level;
    StandardModel()->ShowLevel(level, params.gained);
    // Uses the same test as the list, but doesn't ask whether the page's template exists.
    if (IsNew(GameFuncMgr::LabLimit(), level, params.gained))
        ProfileMgr::LocalUserProfile().SetIsNewUnlockLab(true);
    StandardModel()->IsTweening = true;
    // Must follow ShowLevel, so that the items it has just filled are hidden too.
    HideAll();
}

void PopPage_LevelUpPage::OnFinishBringIn() { StartRoutine(PlayTween()); }

// Looked up anew at each call, because the number of unlock items changes from level to level. The
// reward comes first and is thus revealed first. Each entry needs a GroupOpacity, which the
// callers use without a check.
std::vector<SceneObject*> PopPage_LevelUpPage::Entries() const {
    std::vector<SceneObject*> entries{Object()->Find("Grid/Reward")};
    for (const auto& item : Object()->Find("Grid/Grid_UnlockItems")->Children()) entries.push_back(item);
    return entries;
}

/// Entries of the last level may still be visible.
void PopPage_LevelUpPage::HideAll() {
    Container()->Get<GroupOpacity>()->SetOpacity(0);
    for (SceneObject* entry : Entries()) entry->Get<GroupOpacity>()->SetOpacity(0);
}

// Takes 1.2 seconds before the first entry and half a second for each one: a reward with two
// unlock items is done after 2.7 seconds.
Routine PopPage_LevelUpPage::PlayTween() {
    UnitsAudioHelper::PlayeUIClip("BringinLevelUpPage");
    co_await RealSeconds(0.2f);
    SceneObject* container = Container();
    // The move below leaves the container at a height of 160, so a page that is opened again has
    // to start from the centre.
    container->SetLocalPosition(Vector3::Zero);
    container->SetLocalScale(2.5f * Vector3::One);
    container->Get<GroupOpacity>()->SetOpacity(1);
    Animate::Scale(container, 0.8f * Vector3::One, 0.3f)->SetRealTime();
    // Longer than the 0.3 seconds of the scaling, so the container has come to rest before it
    // moves up.
    co_await RealSeconds(0.5f);
    Animate::Move(container, {0, 160, 0}, 0.2f)->SetRealTime();
    co_await RealSeconds(0.5f);
    for (SceneObject* entry : Entries()) {
        UnitsAudioHelper::PlayeUIClip("LevelUpRewardItem");
        entry->SetLocalScale(0.4f * Vector3::One);
        Animate::Scale(entry, Vector3::One, 0.3f)->SetEase(Ease::OutBack)->SetRealTime();
        Animate::Fade(entry->Get<GroupOpacity>(), 1, 0.3f)->SetRealTime();
        co_await RealSeconds(0.5f);
    }
    // Cleared before the dialog, so the page can be closed from here on. If the routine ended
    // earlier, OnTapClose would stay blocked.
    StandardModel()->IsTweening = false;
    co_await ShowStoryDialog();
}

Routine PopPage_LevelUpPage::ShowStoryDialog() {
    co_await NextFrame();
    const Text key = StoryKey();
    if (key.IsEmpty()) co_return;
    const std::vector<DialogText> lines{{LanguageManager::GetValue(key)}};
    PageAdapter::ShowStoryDialog({{"dialogText", lines}, {"alpha", 0.8f}});
}

/// The story for this level: at every fifth one somebody congratulates.
Text PopPage_LevelUpPage::StoryKey() const {
    // Zero would pass the test for multiples of five, so levels below 1 are ruled out first.
    if (level < 1 || level % 5 != 0) return {};
    constexpr int ownLines[] = {5, 65, 70, 75};
    // Level 65 gets its own text, UpCon_Lv_65. Level 20 gets a random one, of kind A in the hangar
    // and of kind B in a battle; where neither exists the key is empty and no dialog appears.
    if (std::ranges::find(ownLines, level) != std::end(ownLines)) return Format("UpCon_Lv_{0}", level);
    if (Han::Exist()) return AnyOf("A", 6);
    return BattleManager::Exist() ? AnyOf("B", 4) : Text();
}

void PopPage_LevelUpPage::OnFinishDismiss() {
    // True at levels 5, 8, 11 and so on. The lower bound is needed because level 2 gives -3, which
    // also leaves no remainder.
    if (level >= 5 && (level - 5) % 3 == 0) ShowRatePage();
}

void PopPage_LevelUpPage::ShowRatePage() {
    const bool isPartners = GameFramework::GameConfigExtensions::IsStarloomChannel();
    Android::ShowDialog(LanguageManager::GetValue(isPartners ? "RateTitle_Helvan" : "RateTitle"),
                        LanguageManager::GetValue("RateHint"), LanguageManager::GetValue("RateLater"),
                        LanguageManager::GetValue("RateReview"), false, [](int button) {
                            if (button == Android::ButtonNegative)
                                System::OpenAddress(ServerConfig::RateUrl());
                        });
}
