#pragma once

#include <memory>
#include <unordered_map>

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "game/common/Cost.h"
#include "game/common/RecordFields.h"

/// A player as the server keeps him, in a file of his own. Records are kept as they are; the game gets them
/// as texts.
class Player {
public:
    /// Read from the folder; made anew at his first login there.
    Player(std::string folder, std::string userId);

    bool IsNew() const { return _isNew; }
    const std::string& UserId() const { return _userId; }

    const engine::Json& operator[](std::string_view key) const { return _profile[key]; }
    /// Whole numbers; the default when there is none.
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

    int Level() const;
    /// Won in this season of battles against others.
    int Medals() const;
    /// What he has won against others decides what is in his chests.
    int League() const;
    /// What his clocks show at a time in milliseconds.
    engine::DateTime OnHisClock(double time) const;
    engine::Text DayAt(double time) const { return OnHisClock(time).ToText("yyyy-MM-dd"); }

    int Owned(CostType type) const;
    bool OwnsPlane(std::string_view planeCode) const;
    void Give(const Cost& cost);
    /// What is missing is paid with diamonds, as in the game. An error when they don't suffice.
    void Pay(const Cost& price);
    void Pay(const std::vector<Cost>& prices);
    /// Raises one of BattleRecordProfile's counters.
    void Count(std::string_view counter, int amount);
    /// A new level brings diamonds, one reward however many levels it is.
    void AddExp(int exp);

    /// In the form that the game reads.
    engine::Json Profile() const;
    /// What differs from an earlier profile.
    engine::Json ChangesSince(const engine::Json& profile) const;

    // The devices that may play as him.
    bool HasDevice(std::string_view device) const;
    void AddDevice(std::string_view device);

    // A device sends a request again as long as it has no answer. Its next batches tell what it has: what was
    // answered to the last ones is all that must be known, however many requests there were.
    std::unordered_map<std::string, engine::Json> LastAnswers(std::string_view device) const;
    void Remember(std::string_view device, engine::Json batch);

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
    /// For each device a list of batches, and of each the answers. Copies share it: it can be long.
    std::shared_ptr<const engine::Json> _answered;
};
