#pragma once

#include <map>

#include "game/common/RecordFields.h"
#include "game/player/PlayerRecord.h"

/// What has happened to the player while he was away. The server keeps it until he has read it.
class AwayNews : public PlayerRecord<AwayNews> {
public:
    struct Item {
        engine::Text Key;                  // of its text
        std::vector<engine::Text> Values;  // for the places in the text
        /// What he has more or less since then, by the keys of the names: {"Medal": -11}
        std::map<engine::Text, int> Changes;

        void Fields(RecordFields& item) { item("txt", Key)("val", Values)("chg", Changes); }
        friend bool operator==(const Item&, const Item&) = default;
    };

    static constexpr const char* ProfileKey = "AwayNews";

    void Fields(RecordFields& record) { record("news", Items); }

    std::vector<Item> Items;  // the oldest first

    /// Forgets the oldest, and lets the server do the same.
    void Read();
};
