#pragma once

#include "engine/core/Callable.h"
#include "engine/data/Json.h"

/// A platform's game service, where the player has an account that his devices share.
class ISocial {
public:
    using SignedIn = engine::Callable<void(bool success, const engine::Text& userId)>;
    using Friends = engine::Callable<void(bool success, const std::vector<engine::Text>& userIds)>;

    virtual ~ISocial() = default;

    /// Lets the player sign in, if he has not done so.
    virtual void Authenticate(const SignedIn& callback) = 0;
    virtual void Logout() = 0;
    virtual bool Authed() const = 0;
    /// The id of the account that the player has signed in with; empty without one.
    virtual engine::Text GetUserId() const = 0;
    /// What the game server needs to know before it believes in this account.
    virtual engine::Text Voucher() const = 0;
    virtual void LoadFriends(const Friends& callback) = 0;
    /// Opens the platform's list of the player's achievements.
    virtual void ShowAchievement() = 0;
    virtual void ReportAchievement(const engine::Text& achievementId, float percent) = 0;
};
