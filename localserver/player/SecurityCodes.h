#pragma once

#include <map>
#include <set>

#include "engine/core/Text.h"

/// Codes that take players to other devices: whoever types a player's code gets him. Each player has one code
/// at a time, which is good for a while and for one device. Times are in seconds.
class SecurityCodes {
public:
    static constexpr double Lasts = 600;

    engine::Text Create(const std::string& userId, double now);

    /// The player whose code was typed on the device. A Refusal when there is none; after some of these the
    /// device has to wait, so that nobody finds a code by trying.
    std::string Enter(const engine::Text& typed, const engine::Text& device, double now);
    /// Uses up the code that was entered on the device for this player. A Refusal when there is none.
    void Use(const std::string& userId, const engine::Text& device, double now);

private:
    struct Code {
        std::string text;
        double end = 0;
        std::set<engine::Text> devices = {};  // where it was entered
    };

    std::map<std::string, Code> _codes;  // by the players' user ids
};
