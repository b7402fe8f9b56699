#pragma once

#include "game/player/PlayerRecord.h"
#include "game/ui/binding/Property.h"

/// The player himself, as the game server last said. ProfileImport fills it; what belongs to one feature is
/// in that feature's record.
class UserProfile : public PlayerRecord<UserProfile> {
public:
    int id = 0;
    /// When it is another one, all that belonged to the last player is forgotten.
    void LogIn(int playerId);
    engine::Text FacebookId;
    engine::Text GameCenterId;
    engine::Text GooglePlayId;
    engine::Text AmazonId;
    /// On the platform that the game was built for.
    engine::Text SocialUserId() const;

    engine::Text UserAlias;
    engine::Text UserAvatar;
    engine::Text PlayerTag;
    engine::Text CreateAt;

    /// -1 until the server has answered.
    int Level() const { return _level; }
    void SetLevel(int level);
    int Exp() const { return _exp; }
    /// Level and progress follow.
    void SetExp(int exp);
    /// How much of the level is done, from 0 to 1.
    float ExpProgress = 0;

    // Never below 0.
    int Gold() const { return _gold; }
    void SetGold(int gold) { _gold = std::max(gold, 0); }
    int Diamond() const { return _diamond; }
    void SetDiamond(int diamond) { _diamond = std::max(diamond, 0); }
    /// Won in this season of battles against others.
    int Medal() const;

    /// 0 for none.
    int TeamId = 0;
    bool InTeam() const { return TeamId != 0; }
    bool IsMe(int userId) const { return userId == id; }

    /// How many seconds the player's clocks are ahead of UTC.
    double Zoom() const { return _zoom; }
    /// An error for more than a day.
    void SetZoom(double seconds);

    /// 0: this account may not be given up for another device's.
    int ADShow = 0;
    /// 1: the account has already moved to another system.
    int Linked = 0;
    /// 0 until the player has shown a plane to friends.
    int SharedPlane = 0;
    UIBinding::Property<engine::Text> LastChangeYearMonth;
    double ReceiveAnniversaryBoundsTime = 0;
    UIBinding::Property<double> MarketCurID;
    UIBinding::Property<engine::Text> MarketPurchaseEquip;
    engine::Text SupplyBox;

    /// A battle begins: what he has of weapons and boosts counts for all of it.
    static void TakeSnapshot();

    // Of the messaging service. The key is never logged or stored.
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
