#pragma once

#include <map>

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/common/RecordFields.h"
#include "game/config/PlaneBuyer.h"
#include "localserver/player/Devices.h"

/// A player's data on the server, stored in a file of his own. The game gets records as texts.
///
/// The key of each value stands in one place: in a method here, in the record that `Get` reads, or in the
/// class of its feature, such as `Equipment` or `WorldMap`. Whoever needs the value asks there.
class Player : public PlaneBuyer {
public:
    /// Where profiles have the player's account at a platform's game service, by the name of the platform.
    static const std::map<std::string, engine::Text> SocialIdKeys;
    /// Where profiles have the player's weapons, with the sale of the week among them.
    static constexpr const char* WeaponKey = "Weapon";

    /// Reads the player's file in the folder, or creates it at his first login.
    Player(std::string folder, std::string userId);

    bool IsNew() const { return _isNew; }
    const std::string& UserId() const { return _userId; }

    const engine::Json& operator[](std::string_view key) const { return _profile[key]; }
    /// These read whole numbers. When there is none, the answer is 0 or `otherwise`.
    int Number(std::string_view key) const { return NumberIn((*this)[key], 0); }
    int Number(std::string_view record, std::string_view key, int otherwise) const {
        return NumberIn((*this)[record][key], otherwise);
    }
    void Set(std::string_view key, engine::Json value) { _profile.Set(key, std::move(value)); }
    void Forget(std::string_view key) { _profile.Remove(key); }
    // These change a part of a record: a value, a whole number that grows, and a list that gets longer.
    void Set(std::string_view record, std::string_view key, engine::Json value);
    void Add(std::string_view record, std::string_view key, int amount);
    void Append(std::string_view record, engine::Json item);

    /// A record whose class the game has, too: `auto chests = player->Get<BattleChestProfile>()`.
    template <HasFields T>
    T Get() const {
        return ReadRecord<T>(_profile[T::ProfileKey]);
    }
    template <HasFields T>
    void Set(const T& record) {
        Set(T::ProfileKey, WriteRecord(record));
    }

    int Id() const;
    void SetId(int id);
    engine::Text Name() const;
    void SetName(const engine::Text& name);
    engine::Text Avatar() const;
    void SetAvatar(const engine::Text& id);

    /// Notes when he was created, in seconds.
    void SetCreation(double time);

    int Exp() const;
    /// Takes experience for which the levels have been paid already.
    void SetExp(int exp);
    /// Adds experience. New levels bring diamonds, as a single reward even for several levels.
    void AddExp(int exp);
    int Level() const override;
    int Medals() const override;
    bool HasKilledBoss(int level) const override;
    /// The league of the player's chests, which depends on his medals.
    int League() const;

    /// How far his clock is ahead of UTC, in seconds.
    int Zone() const;
    /// The time zones that there are.
    static constexpr int FirstZone = -12 * 3600, LastZone = 14 * 3600;
    /// Takes over his device's time zone, but never goes back to yesterday: his gifts and events would begin
    /// again.
    void FollowZone(int seconds);
    /// The player's local time at a time in milliseconds.
    engine::DateTime OnHisClock(double time) const;
    double LocalTime() const override;
    /// How far the clock by which his game ends the store's offers, TimeManager::ServerTimeZoomNow, is ahead
    /// of the server's.
    double OffersAhead() const;
    engine::Text DayAt(double time) const { return OnHisClock(time).ToText("yyyy-MM-dd"); }

    /// Until when he is a VIP, in seconds.
    double VipEnd() const;
    bool IsVipAt(double seconds) const { return VipEnd() > seconds; }
    /// Makes him a VIP for so many seconds, or for longer if he is one already.
    void ProlongVip(double seconds);

    int Owned(CostType type) const;
    void Give(const Cost& cost);
    /// Takes a price, and diamonds for what is missing, as the game does. It is an error when these are not
    /// enough.
    void Pay(const Cost& price);
    void Pay(const std::vector<Cost>& prices);
    /// Whether he has a factory that makes modules: only with these he gets boosts.
    bool HasBoosts() const;

    // His planes, by their codes

    /// In the order in which he got them.
    std::vector<engine::Text> Planes() const;
    bool OwnsPlane(std::string_view planeCode) const override;
    void AddPlane(std::string_view planeCode);
    int PlaneLevel(std::string_view planeCode) const;
    void RaisePlane(std::string_view planeCode);
    int Blueprints(std::string_view planeCode) const;
    void AddBlueprints(std::string_view planeCode, int amount);
    /// Turns the blueprints that he can't keep into gold.
    void ExchangeExtraBlueprints(const engine::Text& planeCode);
    /// The levels of a plane's technologies, by their positions.
    IntIntDictionary Technologies(std::string_view planeCode) const;
    void SetTechnology(std::string_view planeCode, int position, int level);
    /// Whether one of his planes has something to learn: only for that he needs chips.
    bool HasToLearn() const;

    int Weapons(std::string_view weaponCode) const;
    void AddWeapons(std::string_view weaponCode, int amount);
    /// Goods that festivals trade, such as "_R-Firework".
    int Goods(std::string_view id) const;
    void AddGoods(std::string_view id, int amount);

    // What he has done in battles, with the names under which BattleRecordProfile reads its counters

    const engine::Json& BattleRecord() const;
    int Counted(std::string_view counter) const;
    void Count(std::string_view counter, int amount);
    /// Notes something else beside them, such as a day.
    void Note(std::string_view name, engine::Json value);

    /// The profile in the form that the game reads.
    engine::Json Profile() const;
    /// What everybody may know of him.
    engine::Json PublicProfile() const;
    /// The values that differ from an earlier profile.
    engine::Json ChangesSince(const engine::Json& profile) const;

    /// When he did something, in milliseconds. His device tells it, since it may send requests later; but
    /// that was not in the future, nor before what he did last, nor before he was there.
    double TimeOfDeed(double told);
    /// How far the server's clock has gone back since then; none when it hasn't.
    std::optional<ClockChange> ClockChangeSinceLastDeed() const;
    /// In milliseconds.
    double LastDeed() const { return _lastDeed; }
    /// In seconds.
    double SinceLastDeed() const;
    /// Corrects the end of his time as a VIP, and the times of his devices' requests.
    void Correct(const ClockChange& clock);
    /// For ClockCorrection: all his values, and its note about the last correction.
    const engine::Json& Values() const { return _profile; }
    void SetValues(engine::Json values) { _profile = std::move(values); }
    const engine::Json& ClockNote() const { return _clockNote; }
    void SetClockNote(engine::Json note) { _clockNote = std::move(note); }

    const ::Devices& Devices() const { return _devices; }
    ::Devices& Devices() { return _devices; }
    /// Lets a device on which another player plays play him, too.
    void ShareDevice(const Player& other, const engine::Text& device);
    /// The id of the player whom his first device plays instead of him; none when it plays him.
    const engine::Text& Successor() const { return _successor; }
    void SetSuccessor(const engine::Text& userId) { _successor = userId; }

    /// Notes a receipt of the store. False when he has had its goods already.
    bool TakeReceipt(const engine::Text& orderId);

    /// Notes how many films he has ever watched. Returns how many he has not been paid for.
    int TakeFilms(int watched);

    /// Notes that another player has reported him. False when that one has done so before.
    bool TakeReport(int reporterId);

    /// Whether both have the same, whenever he got it.
    bool IsLike(const Player& other) const;

    /// What is in his file.
    std::string Write() const;
    void Save() const;

private:
    static int NumberIn(const engine::Json& value, int otherwise) {
        return static_cast<int>(value.Number().value_or(otherwise));
    }

    std::string _path;
    std::string _userId;
    bool _isNew;
    engine::Json _profile;
    ::Devices _devices;
    double _lastDeed = 0;
    double _vipSince = 0;     // when his time as a VIP began, in seconds
    engine::Json _receipts;   // the ids of their orders
    engine::Json _reporters;  // the ids of players who have reported him
    int _paidFilms = 0;
    engine::Text _successor;
    engine::Json _clockNote;
};
