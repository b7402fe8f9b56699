/*
 * Gathers flows around pages: opening chests, showing rewards, going to the store, lab or main
 * page, and placing chest bubbles. Flows that open a chest hand Workflow_OpenChestReward one
 * callback for the chest id and one that receives the reward. The id is asked for at once, but the
 * other callbacks go to the pop-up and may run after the function has returned, so what they
 * capture has to last until then.
 */
#include "game/ui/pages/PageHepler.h"

#include <algorithm>

#include "game/basemap/MapUIPage.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/Han.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ProfileUtils.h"
#include "game/player/UserProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// In the order of GetIntPos.
constexpr std::pair<Direction, Vector2> Sides[] = {{Direction::Left, {-1, 0}},
                                                   {Direction::Top, {0, 1}},
                                                   {Direction::Right, {1, 0}},
                                                   {Direction::Bottom, {0, -1}}};

// None (0) shares no bit with a side and so includes nothing, while Auto (15) includes all four.
bool Includes(Direction all, Direction side) { return (static_cast<int>(all) & static_cast<int>(side)) != 0; }

bool IsAnyActive(std::initializer_list<std::string_view> pageNames) {
    return std::ranges::any_of(pageNames, PageMgr::IsPageActice);
}

/// One that a table names, such as "BX12".
void OpenNamedChest(const Text& reward, const PageHepler::Action& receive) {
    // Holding reward by reference is enough, since the id callback runs before this call returns.
    PageHepler::Workflow_OpenChestReward([&] { return DataUtil::ExtractChestId(reward); }, receive);
}

}  // namespace

void PageHepler::Workflow_OpenChestReward(const GetChestIdCallback& getChestIdCallBack,
                                          const Action& openAction,
                                          const GetChestContentCallback& getChestContentCallback,
                                          const Action& closeAction) {
    const int chestId = getChestIdCallBack ? getChestIdCallBack() : 0;
    // Without a chest there is no pop-up to wait for, so openAction, which receives the reward in
    // the flows below, runs at once. closeAction is not called then.
    if (chestId <= 0) {
        if (openAction) openAction();
        return;
    }
    // The content is wrapped in a callback so that it is read when that is called and not now,
    // when openAction has not run yet.
    const GetChestContentCallback answered = [] { return ProfileUtils::GetTempChestContent(); };
    PageMgr::ShowPopPage("PopPage_ChestOpen",
                         {{"chestId", chestId},
                          {"onShow", openAction},
                          {"callChestContent", getChestContentCallback ? getChestContentCallback : answered},
                          {"handle", closeAction}});
}

void PageHepler::Workflow_OpenBattleChest(const Text& slotId, bool useKey) {
    const BattleChest* chest = ProfileMgr::BattleChestProfile().GetBattleChest(slotId);
    if (!chest) return;
    // The chest pointer is used at once to get the id. The second callback may run later and holds
    // copies of slotId and useKey instead of the pointer.
    Workflow_OpenChestReward([=] { return chest->chestId; },
                             [=] { ProfileMgr::BattleChestProfile().OpenChest(slotId, useKey); });
}

void PageHepler::Workflow_ReceiveScoreChest(const Action& action) {
    Workflow_OpenChestReward([] { return ProfileMgr::ScoreChestProfile().Chest().id; },
                             [] { ProfileMgr::ScoreChestProfile().ReceiveScoreChest(); }, {}, action);
}

void PageHepler::Workflow_ReceivePvPChest(const Action& action) {
    Workflow_OpenChestReward([] { return CfgDataCollection::GetPvpBonusPkgCfgData().BoxId(); },
                             [] { PvpBonusPkgRecordMgr::Inst()->RecieveBonus(); }, {}, action);
}

void PageHepler::Workflow_ReceiveDailyGift(const Action& lastHandle) {
    constexpr int DailyChest = 61;
    const FreeChestProfile& profile = ProfileMgr::FreeChestProfile();
    const int giftId = profile.CurTargetChestId();
    const FreeChest* gift = profile.GetFreeChest(giftId);
    // Only a free chest with the reward type "trunk" goes on. Otherwise nothing is shown and
    // lastHandle is not called, so callers must not count on it.
    if (!profile.AnyChestCanReceive() || !gift || gift->rewardType != "trunk") return;
    // The pop-up gets the fixed id 61, while giftId tells which free chest is received.
    Workflow_OpenChestReward([] { return DailyChest; },
                             [=] { ProfileMgr::FreeChestProfile().ReceiveFreeChest(giftId); }, {},
                             lastHandle);
}

void PageHepler::Workflow_ReceiveSignInRwd(int dayIdx) {
    const int scheme = ProfileMgr::SignInRewardProfile().RewardScheme();
    const auto week = CfgDataCollection::GetSignInRewardCfgData().GetWeeklyRewardScheme(scheme);
    // Days count from 1: with seven entries, day 7 reads week[6], and days 0 and 8 end here.
    if (dayIdx < 1 || dayIdx > static_cast<int>(week.size())) return;
    OpenNamedChest(week[dayIdx - 1], [=] { ProfileMgr::SignInRewardProfile().ReceiveSignInRwd(dayIdx); });
}

void PageHepler::Workflow_ReceiveRegisterReward(int dayIdx) {
    const Text reward = CfgDataCollection::GetRegisterRewardCfgData().GetRewardStr(dayIdx);
    if (reward.IsEmpty()) return;
    // If no chest id above 0 comes out of the reward's text, the reward is received at once,
    // without a pop-up.
    OpenNamedChest(reward, [=] { ProfileMgr::RegisterRewardProfile().ReceiveRegisterReward(dayIdx); });
}

void PageHepler::Workflow_CheckBulletinReward(int bulletinId) {
    const BulletinCfgItem* item = CfgDataCollection::GetBulletinCfgData().GetBulletinCfgItem(bulletinId);
    if (!item) return;
    OpenNamedChest(item->extraMsg, [=] { ProfileMgr::BulletinProfile().CheckBulletin(bulletinId); });
}

bool PageHepler::IsInOpenChestPageProcess() {
    return IsAnyActive({"PopPage_ChestOpen", "PopPage_ChestInclude", "PopPage_ChestBalance"});
}

void PageHepler::Workflow_OpenOARwd(bool isRnd, const Action& closeAction) {
    const auto isShown = [](std::string_view pageName) {
        const AbstractPage* page = PageMgr::GetPage(pageName, nullptr, false);
        return page && page->Shown();
    };
    // One of these pages must be shown, and one that is opening or closing counts too. Otherwise
    // the reward is not displayed and closeAction is not called.
    if (!isShown("PopPage_OA") && !isShown("PopPage_SignIn") && !isShown("PopPage_NewerSign")) return;

    const auto& content = ProfileUtils::GetTempChestContent();
    // One item with k1 "LT" or "FJ" is enough for PopPage_ChestInclude; other rewards, also empty
    // ones, go straight to PopPage_ChestBalance.
    const bool hasPlaneThings = std::ranges::any_of(
        content, [](const RewardContentItem& item) { return item.k1 == "LT" || item.k1 == "FJ"; });
    PageMgr::ShowPopPage(hasPlaneThings ? "PopPage_ChestInclude" : "PopPage_ChestBalance",
                         {{"rewardContent", content}, {"rnd", isRnd}, {"handle", closeAction}});
}

void PageHepler::Workflow_ShowRewardBalance(const std::vector<RewardContentItem>& content,
                                            const Action& closeAction) {
    PageMgr::ShowPopPage("PopPage_ChestBalance", {{"rewardContent", content}, {"handle", closeAction}});
}

void PageHepler::ToStore(StoreType storeType, std::string_view parentName) {
    if (parentName == "MainPage") HideMapPage();
    // Until the shop is opened, the store page appears without a sub-page or parameters, so
    // storeType has no effect.
    if (!GameFuncMgr::IsShopOpened()) {
        PageMgr::ShowBaseTabPage(parentName, "PopPage_Store");
        return;
    }
    const bool isGift = storeType == StoreType::PushPlane;
    // PushPlane gives Index 2 and To 2, Gold gives Index 1 and To 2, Diamond gives Index 1 and To
    // 1. Other types get Index 1 and no To.
    PageParam param{{"Index", isGift ? 2 : 1}};
    if (isGift || storeType == StoreType::Gold) param.Add("To", 2);
    if (storeType == StoreType::Diamond) param.Add("To", 1);
    PageMgr::ShowBaseTabPage(parentName, "PopPage_Store", isGift ? "Store_GiftBag" : "Store_Discount", param);
}

void PageHepler::ToMainPage(const Text& planeCode) {
    HideMapPage();
    PageMgr::ShowBasePage("MainPage");
    // An empty planeCode opens the main page without asking for another plane to be focused, and
    // so does a missing Han.
    if (!planeCode.IsEmpty() && Han::Exist()) Han::Inst()->FocusPlane(planeCode);
}

void PageHepler::ToLabPage() {
    HideMapPage();
    PageMgr::ShowBaseTabPage("MainPage", "PopPage_Alteration");
}

void PageHepler::HideMapPage() {
    auto* map = dynamic_cast<MapUIPage*>(PageMgr::GetPage("MapUIPage", nullptr, false));
    // A map that does not exist or is not shown is left alone, so callers need no check of their
    // own.
    if (map && map->Shown()) map->ClickBack();
}

PopPage_GameOverPage* PageHepler::ShowGameOverPage(std::string_view pageName) {
    // The result is null when the page is not a PopPage_GameOverPage, so callers have to check it.
    return dynamic_cast<PopPage_GameOverPage*>(PageMgr::ShowPopPage(pageName));
}

bool PageHepler::IsMainPageBeCover() {
    return IsAnyActive({"SocialPage", "PopPage_Alteration", "PopPage_Store", "CloseUpPage", "Main_Weapon",
                        "PopPage_Versus"});
}

bool PageHepler::IsMainPageActive() {
    if (!PageMgr::IsPageActice("MainPage") || IsMainPageBeCover()) return false;
    const auto& pages = PageMgr::UIParent()->Children();
    // Exactly one direct child of the UI parent may be active, so a second one makes this false
    // even if IsMainPageBeCover does not list it.
    return std::ranges::count_if(pages, [](const auto& page) { return page->IsActive(); }) == 1;
}

bool PageHepler::CheckBeforePurchaseBlueprint(const Text& planeCode) {
    const int level = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode);
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const char* obstacle = nullptr;
    // The level is tested first, so at the highest level no blueprint limit is looked up. The
    // limit itself already refuses: with a limit of 40, a player who owns 40 blueprints cannot buy
    // more.
    if (level >= upgrades.GetPlaneMaxLevel(planeCode))
        obstacle = "PlaneMaxLevel";
    else if (BlueprintRecordMgr::Inst()->GetOwnBlueprint(planeCode) >=
             upgrades.GetMaxBlueprint(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode), level))
        obstacle = "BpUnlimited";
    if (obstacle) TipsMar::Create(obstacle, {1, 0, 0});
    return !obstacle;
}

void PageHepler::CallChestBubble(int ChestId, Direction direction, int leagueLevel, const Vector2& offset,
                                 Direction fillDir) {
    // -1 stands for the rank that belongs to the player's medals; other values are used as given.
    if (leagueLevel == -1)
        leagueLevel = CfgDataCollection::GetRankEtcCfgData().GetRank(UserProfile::Inst()->Medal());
    PageMgr::ShowPopPage("PopPage_Bubble", {{"BubbleType", 1},
                                            {"Dir", direction},
                                            {"ChestId", ChestId},
                                            {"LeagueLevel", leagueLevel},
                                            {"Offset", offset},
                                            {"FillDir", fillDir}});
}

PageHepler::Bubble PageHepler::CalculationBubble(const Rectangle& canvas, const Vector3& clickPos,
                                                 const Vector2& clickSize, const Vector2& bubble,
                                                 Direction dir, const Vector2& offset, Direction fillDir) {
    const SceneObject& space = *canvas.Object();
    const Rect whole = canvas.LocalRect();
    const Rect area =
        Rect::Between(whole.Position() + bubble / 2, whole.Position() + whole.Size() - bubble / 2);
    const Vector2 middle = space.PointToLocal(clickPos).XY();
    const auto placeOn = [&](const Vector2& side) {
        return middle + side * ((clickSize + bubble) / 2 + offset);
    };
    const auto at = [&](Direction side, const Vector2& place) {
        return Bubble{space.PointToWorld(place), side};
    };
    // Unlike BubblePlace, this does not move the bubble along the element, so its middle must lie
    // in the area in both directions. With x from -400 to 400, no offset, an element 100 wide at x
    // = -350 and a bubble 200 wide, left gives -500 and fails, while right gives -200 and fits.
    for (const auto& [side, step] : Sides)
        if (Includes(dir, side) && area.Contains(placeOn(step))) return at(side, placeOn(step));
    // Sides outside dir are not tried, and fillDir is taken without a test for room, so the bubble
    // may reach beyond the canvas.
    return at(fillDir, placeOn(Sides[GetIntPos(fillDir)].second));
}

int PageHepler::GetIntPos(Direction dir) {
    const auto* side = std::ranges::find(Sides, dir, &std::pair<Direction, Vector2>::first);
    // None and combined sides are not in the table, so they throw instead of giving an index past
    // its end.
    if (side == std::end(Sides)) throw Error("dir is no single side");
    return static_cast<int>(side - Sides);
}

void PageHepler::RemoveMoreoutItem(int count, UIBinding::AnyCollection& collection) {
    collection.KeepFirst(count);
}
