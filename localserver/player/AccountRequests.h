#pragma once

#include "localserver/Requests.h"

/// Requests about the player's name, and the devices on which he plays.
class AccountRequests : public Requests {
public:
    void Login();
    void LoginWithChannel() { Login(); }
    void UpdateUserProfile();
    /// Forgets the oldest news of what has happened without him.
    void ReadAwayNews();
    void ChangeAlias(const engine::Text& newName);
    void CompleteTutorialStage(const engine::Text& stage);
    /// Sends what everybody may know of a player.
    void GetPlayerInfo(int id);

    // These take a player to another device by a code that he types there.
    void CreateSecurityCode();
    void LinkToOtherDevice(const engine::Text& securityCode);
    void ReplaceAccount(const engine::Text& userId);

    // These tie a player to his account at the platform's game service, which vouches for the device.
    void CheckAccount(const engine::Text& socialUserId, const engine::Text& voucher);
    void BindingAccount(const engine::Text& socialUserId, const engine::Text& voucher);

private:
    const Player* Successor() const;
    engine::Json Describe(int playerId) const;
    void PayForFilms();
    Player* OwnerOf(const engine::Text& socialUserId, const engine::Text& voucher);
    engine::Text SocialIdKey() const;
};
