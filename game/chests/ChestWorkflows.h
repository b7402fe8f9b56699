#pragma once

#include "engine/maths/Vector2.h"
#include "game/common/RewardContentItem.h"
#include "game/ui/pages/BubblePlace.h"

/// How the player comes to what is in a chest, through several pages.
class ChestWorkflows {
public:
    using Action = engine::Callable<void()>;

    // The reward is asked for while the chest opens; once the server has answered, its content is shown. What
    // is no chest is received at once, without a page.

    /// A chest of an id above 0. `openAction` asks for its reward, `closeAction` is called when the player
    /// has seen all. Without a content callback the content is what the server answered.
    static void Workflow_OpenChestReward(const GetChestIdCallback& getChestIdCallBack,
                                         const Action& openAction,
                                         const GetChestContentCallback& getChestContentCallback = {},
                                         const Action& closeAction = {});
    static void Workflow_OpenBattleChest(const engine::Text& slotId, bool useKey);
    static void Workflow_ReceiveScoreChest(const Action& action);
    static void Workflow_ReceivePvPChest(const Action& action);
    static void Workflow_ReceiveDailyGift(const Action& lastHandle);
    // Days count from 1.
    static void Workflow_ReceiveSignInRwd(int dayIdx);
    static void Workflow_ReceiveRegisterReward(int dayIdx);
    static void Workflow_CheckBulletinReward(int bulletinId);
    static bool IsInOpenChestPageProcess();

    // Rewards that the player has already.

    /// Of an activity; only while one of its pages is shown.
    static void Workflow_OpenOARwd(bool isRnd, const Action& closeAction = {});
    static void Workflow_ShowRewardBalance(const std::vector<RewardContentItem>& content,
                                           const Action& closeAction = {});

    /// What is in a chest, beside the element that was tapped. The league is by default the player's own.
    static void CallChestBubble(int ChestId, Direction direction, int leagueLevel = -1,
                                const engine::Vector2& offset = {}, Direction fillDir = Direction::Top);
};
