#pragma once

#include "localserver/requests/Requests.h"

/// Requests about the player's name, and the devices on which he plays.
class AccountRequests : public Requests {
public:
    void Login();
    void LoginWithChannel() { Login(); }
    void UpdateUserProfile() { wantsProfile = true; }
    void ChangeAlias(const engine::Text& newName);
    void CompleteTutorialStage(const engine::Text& stage);
    /// Sends what everybody may know of a player.
    void GetPlayerInfo(int id);

    // These take an account to another device.
    void CreateSecurityCode();
    void LinkToOtherDevice(const engine::Text& securityCode);
    void ReplaceAccount(const engine::Text& userId);

private:
    engine::Json Describe(int playerId) const;
    void FollowZone();
};
