#pragma once

#include "engine/ui/Rectangle.h"
#include "game/battle/hud/PopPage_GameOverPage.h"
#include "game/common/RewardContentItem.h"
#include "game/ui/binding/Collection.h"

/// The sides of an element that a bubble may stand on; they can be combined.
enum class Direction {
    None = 0,
    Left = 1,
    Top = 2,
    Right = 4,
    Bottom = 8,
    Auto = Left | Top | Right | Bottom
};

/// The ways through several pages that many pages begin.
class PageHepler {
public:
    using Action = engine::Callable<void()>;

    // Chests. The reward is asked for while the chest opens; once the server has answered, its content is
    // shown. What is no chest is received at once, without a page.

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

    // Ways to other pages. They leave the map.

    enum class StoreType { None, Diamond, Gold, PushPlane };
    /// Within this full-screen page.
    static void ToStore(StoreType storeType, std::string_view parentName);
    /// Shows the plane there, if one is given.
    static void ToMainPage(const engine::Text& planeCode = "");
    static void ToLabPage();
    static void HideMapPage();
    static PopPage_GameOverPage* ShowGameOverPage(std::string_view pageName);

    /// A full-screen page lies over the hangar.
    static bool IsMainPageBeCover();
    /// Nothing else is on the screen.
    static bool IsMainPageActive();

    /// Whether the player can use more blueprints of this plane; if not, a toast says why.
    static bool CheckBeforePurchaseBlueprint(const engine::Text& planeCode);

    // Bubbles beside an element.

    struct Bubble {
        engine::Vector3 Pos;
        Direction Dir = Direction::None;
    };
    /// What is in a chest, beside the element that was tapped. The league is by default the player's own.
    static void CallChestBubble(int ChestId, Direction direction, int leagueLevel = -1,
                                const engine::Vector2& offset = {}, Direction fillDir = Direction::Top);
    /// The first allowed side on which the whole bubble is within the canvas, else `fillDir`. Positions are
    /// middles in the world, sizes and the distance between the two are in the canvas's units.
    static Bubble CalculationBubble(const engine::Rectangle& canvas, const engine::Vector3& clickPos,
                                    const engine::Vector2& clickSize, const engine::Vector2& bubble,
                                    Direction dir, const engine::Vector2& offset, Direction fillDir);
    /// 0 to 3 for left, top, right and bottom. Other values are errors.
    static int GetIntPos(Direction dir);

    /// After a list was filled again from its beginning: takes away what is left of the old one.
    static void RemoveMoreoutItem(int count, UIBinding::AnyCollection& collection);
};
