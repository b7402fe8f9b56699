#pragma once

#include "game/common/Cost.h"
#include "game/common/RewardContentItem.h"

namespace GA {

/// Tells the makers how the game is played. Nobody listens yet.
class GameAnalysis {
public:
    static void SetLevel(int level) {}
    static void GA_OpenChest(const std::vector<RewardContentItem>& content, const engine::Text& chestKind) {}
    static void Reward_Contents(const std::vector<RewardContentItem>& content, const engine::Text& source) {}
    static void Reward_PlayerUpgrade(const Cost& reward) {}
    static void ConsumeCurrency_Exchange(const std::vector<Cost>& missing) {}
    static void GA_UpgradePlane(const Cost& price, const engine::Text& planeCode, int fromLevel) {}
    static void GA_PurchasePlane(const Cost& price, const engine::Text& planeCode, int purchaseFlag) {}
    static void GA_PurchaseWeapon(const Cost& price, const engine::Text& weaponCode) {}
    static void GA_ReceiveTeamSeasonReward(int diamonds) {}
};

}  // namespace GA
