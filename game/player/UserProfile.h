#pragma once

#include "game/player/PlayerRecord.h"
#include "game/ui/binding/Property.h"

/// The player himself, as the game server described him last. ProfileImport fills it; what belongs to one
/// feature is in that feature's record.
class UserProfile : public PlayerRecord<UserProfile> {
public:
    int id = 0;
    /// Sets the player. When it is another one, everything about the last player is forgotten.
    void LogIn(int playerId);
    engine::Text FacebookId;
    engine::Text GameCenterId;
    engine::Text GooglePlayId;
    engine::Text AmazonId;
    /// The player's account at the platform's game service.
    engine::Text SocialUserId() const;

    engine::Text UserAlias;
    engine::Text UserAvatar;
    engine::Text PlayerTag;
    engine::Text CreateAt;

    /// The player's level; -1 until the server has answered.
    int Level() const { return _level; }
    void SetLevel(int level);
    int Exp() const { return _exp; }
    /// Sets the experience, and with it level and progress.
    void SetExp(int exp);
    /// How much of the present level is done, from 0 to 1.
    float ExpProgress = 0;

    // These are never below 0.
    int Gold() const { return _gold; }
    void SetGold(int gold) { _gold = std::max(gold, 0); }
    int Diamond() const { return _diamond; }
    void SetDiamond(int diamond) { _diamond = std::max(diamond, 0); }
    /// Medals of this season of battles against others.
    int Medal() const;

    /// The player's team; 0 for none.
    int TeamId = 0;
    bool InTeam() const { return TeamId != 0; }
    bool IsMe(int userId) const { return userId == id; }

    /// By how many seconds the player's local time is ahead of UTC.
    double Zoom() const { return _zoom; }
    /// More than a day is an error.
    void SetZoom(double seconds);

    /// 0 means that this account can't be replaced by that of another device.
    int ADShow = 0;
    /// 1 means that the account has already moved to another system.
    int Linked = 0;
    /// 0 until the player has shown one of his planes to friends.
    int SharedPlane = 0;
    UIBinding::Property<engine::Text> LastChangeYearMonth;
    double ReceiveAnniversaryBoundsTime = 0;
    UIBinding::Property<double> MarketCurID;
    UIBinding::Property<engine::Text> MarketPurchaseEquip;
    engine::Text SupplyBox;

    /// Notes the player's weapons and boosts at the beginning of a battle, for all of which they count.
    static void TakeSnapshot();

    // For the messaging service. The key is never logged or stored.
    engine::Text SysConvId;
    engine::Text ChatRoomConvId;
    engine::Text AVAppId;
    engine::Text AVAppKey;

private:
    int _level = -1;
    int _exp = 0;
    int _gold = 0;
    int _diamond = 0;
    double _zoom = 0;
};
