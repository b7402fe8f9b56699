#pragma once

#include "engine/data/Json.h"
#include "game/common/Cost.h"

/// A player as the server keeps him, in a file of his own. Records are kept as they are; the game gets them
/// as texts.
class Player {
public:
    /// Read from the folder; made anew at his first login there.
    Player(std::string folder, std::string userId);

    bool IsNew() const { return _isNew; }
    const std::string& UserId() const { return _userId; }

    const engine::Json& operator[](std::string_view key) const { return _file["profile"][key]; }
    /// Whole numbers; the default when there is none.
    int Number(std::string_view key) const { return NumberIn((*this)[key], 0); }
    int Number(std::string_view record, std::string_view key, int otherwise) const {
        return NumberIn((*this)[record][key], otherwise);
    }
    void Set(std::string_view key, engine::Json value);
    /// Changes a part of a record: `player.Set("PlaneLevel", planeCode, 2)`.
    void Set(std::string_view record, std::string_view key, engine::Json value);

    int Owned(CostType type) const;
    void Give(const Cost& cost);
    /// What is missing is paid with diamonds, as in the game. An error when they don't suffice.
    void Pay(const Cost& price);
    /// A new level brings diamonds, one reward however many levels it is.
    void AddExp(int exp);

    /// In the form that the game reads.
    engine::Json Profile() const;
    /// What differs from an earlier profile.
    engine::Json ChangesSince(const engine::Json& profile) const;

    // The devices that may play as him.
    bool HasDevice(std::string_view device) const;
    void AddDevice(std::string_view device);

    // What was answered to the last requests.
    bool HasAnswered(std::string_view item) const;
    const engine::Json& Answers(std::string_view item) const;
    void Remember(std::string_view item, engine::Json answers);
    void ForgetAllBut(size_t count);

    void Save() const;

private:
    static int NumberIn(const engine::Json& value, int otherwise) {
        return static_cast<int>(value.Number().value_or(otherwise));
    }

    std::string _path;
    std::string _userId;
    bool _isNew;
    engine::Json _file;
};
