#pragma once

#include "engine/maths/Vector2.h"
#include "game/common/RewardContentItem.h"
#include "game/ui/pages/BubblePlace.h"

/// Shows what a chest or a reward brings, on several pages one after another.
class ChestWorkflows {
public:
    using Action = engine::Callable<void()>;

    // The reward is requested while the chest opens, and its content is shown once the server has answered.
    // Rewards without a chest are received immediately, without a page.

    /// Opens a chest. Its id must be above 0. `openAction` asks for its reward, `closeAction` is called when
    /// the player has seen all. Without a content callback the content is what the server answered.
    static void Workflow_OpenChestReward(const GetChestIdCallback& getChestIdCallBack,
                                         const Action& openAction,
                                         const GetChestContentCallback& getChestContentCallback = {},
                                         const Action& closeAction = {});
    static void Workflow_OpenBattleChest(const engine::Text& slotId, bool useKey);
    static void Workflow_ReceiveScoreChest(const Action& action);
    static void Workflow_ReceivePvPChest(const Action& action);
    static void Workflow_ReceiveDailyGift(const Action& lastHandle);
    static void Workflow_CheckBulletinReward(int bulletinId);
    static bool IsInOpenChestPageProcess();

    // These show rewards that the player has already.

    /// The reward of an activity. It is shown only while one of the activity's pages is open.
    static void Workflow_OpenOARwd(bool isRnd, const Action& closeAction = {});
    static void Workflow_ShowRewardBalance(const std::vector<RewardContentItem>& content,
                                           const Action& closeAction = {});
    /// What the server has just given, on the page that suits it.
    static void Workflow_ShowReward(bool isRnd = false, const Action& closeAction = {});

    /// Shows the content of a chest beside the element that was tapped. By default the league is the player's
    /// own.
    static void CallChestBubble(int ChestId, Direction direction, int leagueLevel = -1,
                                const engine::Vector2& offset = {}, Direction fillDir = Direction::Top);
};
