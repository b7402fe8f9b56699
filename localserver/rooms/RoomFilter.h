#pragma once

#include <functional>

#include "game/battle/net/RoomTable.h"

/// Which rooms suit a player, such as "C0 = 3 AND C4 <= 5.5 AND C7 != 2".
class RoomFilter {
public:
    /// Nothing suits a text that is no search.
    explicit RoomFilter(std::string_view text);

    /// A room without one of the properties does not suit.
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
