#pragma once

#include <map>
#include <memory>
#include <unordered_map>

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/common/RecordFields.h"
#include "game/config/PlaneBuyer.h"

/// A player's data on the server, stored in a file of his own. The game gets records as texts.
class Player : public PlaneBuyer {
public:
    /// Where profiles have the player's account at a platform's game service, by the name of the platform.
    static const std::map<std::string, engine::Text> SocialIdKeys;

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
    /// Changes a part of a record: `player.Set("PlaneLevel", planeCode, 2)`.
    void Set(std::string_view record, std::string_view key, engine::Json value);

    /// A record whose class the game has, too: `auto chests = player->Get<BattleChestProfile>()`.
    template <HasFields T>
    T Get() const {
        return ReadRecord<T>(_profile[T::ProfileKey]);
    }
    template <HasFields T>
    void Set(const T& record) {
        Set(T::ProfileKey, WriteRecord(record));
    }

    int Level() const override;
    int Medals() const override;
    bool HasKilledBoss(int level) const override;
    /// The league of the player's chests, which depends on his medals.
    int League() const;
    /// The player's local time at a time in milliseconds.
    engine::DateTime OnHisClock(double time) const;
    double LocalTime() const override;
    engine::Text DayAt(double time) const { return OnHisClock(time).ToText("yyyy-MM-dd"); }

    int Owned(CostType type) const;
    bool OwnsPlane(std::string_view planeCode) const override;
    /// Whether he has a factory that makes modules: only with these he gets boosts.
    bool HasBoosts() const;
    /// The levels of a plane's technologies, by their positions.
    IntIntDictionary Technologies(std::string_view planeCode) const;
    void Give(const Cost& cost);
    /// Takes a price, and diamonds for what is missing, as the game does. It is an error when these are not
    /// enough.
    void Pay(const Cost& price);
    void Pay(const std::vector<Cost>& prices);
    /// Increases one of BattleRecordProfile's counters.
    void Count(std::string_view counter, int amount);
    /// Adds experience. New levels bring diamonds, as a single reward even for several levels.
    void AddExp(int exp);
    /// Makes him a VIP for so many seconds, or for longer if he is one already.
    void ProlongVip(double seconds);

    /// The profile in the form that the game reads.
    engine::Json Profile() const;
    /// The values that differ from an earlier profile.
    engine::Json ChangesSince(const engine::Json& profile) const;

    /// When he did something, in milliseconds. His device tells it, since it may send requests later; but
    /// that was not in the future, nor before what he did last.
    double TimeOfDeed(double told);

    // The devices on which he can play.
    bool HasDevice(std::string_view device) const;
    void AddDevice(std::string_view device);
    /// Lets a device on which another player plays play him, too.
    void ShareDevice(const Player& other, const engine::Text& device);

    // A device tells its secret with its first batches, and signs all. One of an older version of the game
    // has told none, and is believed as it was.

    /// Notes the device's secret, unless it has told one before.
    void LearnSecret(const engine::Text& device, const engine::Text& secret);
    bool HasSignedBatch(const engine::Text& device, const engine::Text& data,
                        const engine::Text& signature) const;
    /// Whether any of his devices has signed the number.
    bool HasSignedRoomNumber(const engine::Text& number, const engine::Text& signature) const;

    /// Notes a receipt of the store. False when he has had its goods already.
    bool TakeReceipt(const engine::Text& orderId);

    /// Notes how many films he has ever watched. Returns how many he has not been paid for.
    int TakeFilms(int watched);

    /// Notes that another player has reported him. False when that one has done so before.
    bool TakeReport(int reporterId);

    // A device sends a request again until it has an answer. Since its next batches show which answers it
    // has, only those to the last batches have to be stored.
    std::unordered_map<std::string, engine::Json> LastAnswers(std::string_view device) const;
    void Remember(std::string_view device, engine::Json batch);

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
    engine::Json _devices;
    engine::Json _secrets;  // of his devices
    double _lastDeed = 0;
    engine::Json _receipts;   // the ids of their orders
    engine::Json _reporters;  // the ids of players who have reported him
    int _paidFilms = 0;
    /// A list of batches with their answers for each device. Copies of the player share it, since it can be
    /// long.
    std::shared_ptr<const engine::Json> _answered;
};
