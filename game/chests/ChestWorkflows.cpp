/*
 * Leads the player from a chest or a reward to the pages that show it. The workflows for the
 * various chests hand an id and a request to Workflow_OpenChestReward, which opens the chest page
 * or, without a chest, sends the request at once. The content of a reward waits in a temporary
 * store in ProfileUtils: the chest page takes it from there by default, and Workflow_ShowReward
 * reads it directly.
 */
#include "game/chests/ChestWorkflows.h"

#include <algorithm>

#include "game/chests/BattleChestProfile.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/operations/BulletinProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ProfileUtils.h"
#include "game/player/UserProfile.h"
#include "game/tasks/PvpBonusPkgCfgData.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void ChestWorkflows::Workflow_OpenChestReward(const GetChestIdCallback& getChestIdCallBack,
                                              const Action& openAction,
                                              const GetChestContentCallback& getChestContentCallback,
                                              const Action& closeAction) {
    // The id is asked for once and before openAction runs, as receiving the reward may change what
    // the id depends on.
    const int chestId = getChestIdCallBack ? getChestIdCallBack() : 0;
    // In this case no page opens, and closeAction is not called.
    if (chestId <= 0) {
        if (openAction) openAction();
        return;
    }
    // Taking the content also empties the store, so one answer is not handed out twice.
    const GetChestContentCallback answered = [] {
        // Now the next answer can fill it again.
        return std::exchange(ProfileUtils::GetTempChestContent(), {});
    };
    PageMgr::ShowPopPage(
        "PopPage_ChestOpen",
        {{"chestId", chestId},
         {"onShow", DataUtil::WrapLambdaAction(openAction)},
         {"callChestContent", DataUtil::WrapLambdaGetChestContentCallback(
                                  getChestContentCallback ? getChestContentCallback : answered)},
         {"handle", DataUtil::WrapLambdaAction(closeAction)}});
}

void ChestWorkflows::Workflow_OpenBattleChest(const Text& slotId, bool useKey) {
    const BattleChest* chest = ProfileMgr::BattleChestProfile().GetBattleChest(slotId);
    if (!chest) return;
    // The id is copied now, while the request finds the slot again by its id when it is sent. No
    // pointer into the profile is kept for later.
    Workflow_OpenChestReward([chestId = chest->chestId] { return chestId; },
                             [=] { ProfileMgr::BattleChestProfile().OpenChest(slotId, useKey); });
}

void ChestWorkflows::Workflow_ReceiveScoreChest(const Action& action) {
    // The empty third argument selects the default content, which is the server's answer.
    Workflow_OpenChestReward([] { return ProfileMgr::ScoreChestProfile().Chest().id; },
                             [] { ProfileMgr::ScoreChestProfile().ReceiveScoreChest(); }, {}, action);
}

void ChestWorkflows::Workflow_ReceivePvPChest(const Action& action) {
    Workflow_OpenChestReward([] { return CfgDataCollection::GetPvpBonusPkgCfgData().BoxId(); },
                             [] { PvpBonusPkgRecordMgr::Inst()->RecieveBonus(); }, {}, action);
}

void ChestWorkflows::Workflow_ReceiveDailyGift(const Action& lastHandle) {
    constexpr int DailyChest = 61;
    const FreeChestProfile& profile = ProfileMgr::FreeChestProfile();
    // The id is fixed here, so the gift that was checked is also the one that is received, even if
    // the current target has changed by then.
    const int giftId = profile.CurTargetChestId();
    const FreeChest* gift = profile.GetFreeChest(giftId);
    // Gifts of other types than "trunk" are not handled here. In each of these cases lastHandle is
    // not called.
    if (!profile.AnyChestCanReceive() || !gift || gift->rewardType != "trunk") return;
    Workflow_OpenChestReward([] { return DailyChest; },
                             [=] { ProfileMgr::FreeChestProfile().ReceiveFreeChest(giftId); }, {},
                             lastHandle);
}

void ChestWorkflows::Workflow_CheckBulletinReward(int bulletinId) {
    const BulletinCfgItem* item = CfgDataCollection::GetBulletinCfgData().GetBulletinCfgItem(bulletinId);
    if (!item) return;
    // If the bulletin's message yields no id above 0, CheckBulletin runs at once and no page is
    // shown.
    Workflow_OpenChestReward([=] { return DataUtil::ExtractChestId(item->extraMsg); },
                             [=] { ProfileMgr::BulletinProfile().CheckBulletin(bulletinId); });
}

bool ChestWorkflows::IsInOpenChestPageProcess() {
    // The last two pages also show rewards that came without a chest, so the answer is true for
    // those as well.
    return PageMgr::IsAnyPageActive({"PopPage_ChestOpen", "PopPage_ChestInclude", "PopPage_ChestBalance"});
}

void ChestWorkflows::Workflow_OpenOARwd(bool isRnd, const Action& closeAction) {
    const auto isShown = [](std::string_view pageName) {
        const AbstractPage* page = PageMgr::GetPage(pageName, nullptr, false);
        return page && page->Shown();
    };
    // If none of these pages is shown, nothing happens and closeAction is not called.
    if (isShown("PopPage_OA") || isShown("PopPage_SignIn") || isShown("PopPage_NewerSign"))
        Workflow_ShowReward(isRnd, closeAction);
}

void ChestWorkflows::Workflow_ShowReward(bool isRnd, const Action& closeAction) {
    const auto& content = ProfileUtils::GetTempChestContent();
    // A single item with "LT" or "FJ" in k1 is enough to choose the first page. Empty content goes
    // to the second.
    const bool hasPlaneThings = std::ranges::any_of(
        content, [](const RewardContentItem& item) { return item.k1 == "LT" || item.k1 == "FJ"; });
    PageMgr::ShowPopPage(
        hasPlaneThings ? "PopPage_ChestInclude" : "PopPage_ChestBalance",
        {{"rewardContent", content}, {"rnd", isRnd}, {"handle", DataUtil::WrapLambdaAction(closeAction)}});
}

void ChestWorkflows::Workflow_ShowRewardBalance(const std::vector<RewardContentItem>& content,
                                                const Action& closeAction) {
    PageMgr::ShowPopPage("PopPage_ChestBalance",
                         {{"rewardContent", content}, {"handle", DataUtil::WrapLambdaAction(closeAction)}});
}

void ChestWorkflows::CallChestBubble(int ChestId, Direction direction, int leagueLevel, const Vector2& offset,
                                     Direction fillDir) {
    // Only -1 is replaced, by the rank that belongs to the player's medals. Other values, 0
    // included, are passed on as they are.
    if (leagueLevel == -1)
        leagueLevel = CfgDataCollection::GetRankEtcCfgData().GetRank(UserProfile::Inst()->Medal());
    PageMgr::ShowPopPage("PopPage_Bubble", {{"BubbleType", 1},
                                            {"Dir", direction},
                                            {"ChestId", ChestId},
                                            {"LeagueLevel", leagueLevel},
                                            {"Offset", offset},
                                            {"FillDir", fillDir}});
}
