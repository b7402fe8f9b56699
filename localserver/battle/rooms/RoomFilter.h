#pragma once

#include <functional>

#include "game/battle/net/RoomTable.h"

/// A player's search for rooms, such as "C0 = 3 AND C4 <= 5.5 AND C7 != 2".
class RoomFilter {
public:
    /// A text in another form matches no room.
    explicit RoomFilter(std::string_view text);

    /// Whether a room matches. One that lacks any of the properties does not.
    bool Suits(const RoomProperties& room) const;

private:
    using Comparison = std::function<bool(float, float)>;
    struct Condition {
        engine::Text key;
        Comparison compare;
        float number;
    };

    bool _isSound;
    std::vector<Condition> _conditions;
};
