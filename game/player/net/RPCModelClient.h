#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"

/// The effects of requests on this device, before the game server confirms them. Each request is a public
/// method here that takes the request's values, and returns whether to send it. Most features have made their
/// changes already. A request without a method here waits for the server's answer.
class RPCModelClient : public Singleton<RPCModelClient> {
public:
    /// Runs the method of a request; none when there is no such method. A request whose values do not fit is
    /// refused.
    static std::optional<bool> Apply(std::string_view name, const engine::Json::List& values);

    // About the player. Requests that would change nothing are not sent.
    bool ChangeAlias(const engine::Text& newName);
    bool BindFaceBook(const engine::Text& fbId);
    bool UnBindFaceBook();
    bool CompleteTutorialStage(const engine::Text& stage) { return true; }
    bool RefreshLocalInfo(const engine::Text& str, const engine::Text& str2) { return true; }

    // These may complete an achievement.
    bool UpgradeTech(const engine::Text& planeCode, int techPos) { return RefreshAchievements(); }
    bool UpgradePlaneLevel(const engine::Text& planeCode) { return RefreshAchievements(); }
    bool ReceiveRndBonusPackage(const engine::Text& posId) { return RefreshAchievements(); }

    bool PurchaseWeaponV2(const engine::Text& weaponCode);
    bool PurchaseProduct(int count) { return true; }
    bool InstallEquipment(const engine::Text& planeCode, const engine::Text& equipIdx) { return true; }
    bool UninstallEquipment(const engine::Text& planeCode, const engine::Text& equipIdx) { return true; }
    bool StrengthenEquipment(const engine::Text& planeCode, const engine::Text& equipIdx, double startTime) {
        return true;
    }

private:
    bool RefreshAchievements();
};
