#pragma once

#include "localserver/requests/Requests.h"

/// Who the player is, and on which devices he plays.
class AccountRequests : public Requests {
public:
    void Login();
    void LoginWithChannel() { Login(); }
    void UpdateUserProfile() { wantsProfile = true; }
    void ChangeAlias(const engine::Text& newName);
    void BindFaceBook(const engine::Text& id) { player->Set("FacebookId", id); }
    void UnBindFaceBook() { player->Set("FacebookId", ""); }
    void CompleteTutorialStage(const engine::Text& stage) { player->Set("TutorialStage", stage, 1); }
    /// What everyone may know of a player.
    void GetPlayerInfo(int id);

    // The way of an account to another device.
    void CreateSecurityCode();
    void LinkToOtherDevice(const engine::Text& securityCode);
    void ReplaceAccount(const engine::Text& userId);
};
