/*
 * Builds the JSON of a made-up team for tests that need a server's answer without a server. The
 * values follow from the position of each member, so the same arguments give the same team.
 */
#pragma once

#include "engine/data/Format.h"
#include "engine/data/Json.h"

/// A team as the game server describes it. Its members have the ids from 1 on: first the commander, then two
/// deputies. Each has fewer medals than the one before.
inline engine::Json SampleTeam(int id, int members, int places,
                               const std::vector<engine::Text>& names = {"Ann"}) {
    using engine::Json;
    Json::List all;
    for (int i = 0; i < members; ++i) {
        // The record is a JSON text of its own inside the member; doubled braces stand for single
        // ones in Format. The values fall as 4300, 2150, 1433.
        const engine::Text medals =
            engine::Format(R"({{"cur": {{"T": {0}, "startAt": "2026-12-01"}}}})", 4300 / (i + 1));
        // Names are used in turn, so names must not be empty; with the default all are called Ann.
        // Avatars run from 1 to 40 and begin again.
        all.push_back(Json::Object{{"id", i + 1},
                                   {"UserAlias", names[static_cast<size_t>(i) % names.size()]},
                                   {"UserAvatar", i % 40 + 1},
                                   {"Exp", 90000 / (i + 1)},
                                   {"T", i == 0  ? 3
                                         : i < 3 ? 2
                                                 : 1},
                                   {"MedalRecord", medals}});
    }
    // The points grow with the team, so three members make 2100. Places are not compared with
    // members, and a caller may pass fewer.
    return Json::Object{{"id", id},
                        {"TeamName", "Wolves"},
                        {"TeamTag", "X4KP"},
                        {"TeamAvatar", "64"},
                        {"TeamType", 0},
                        {"TeamPoint", 700 * members},
                        {"TeamRequire", 0},
                        {"TeamCount", places},
                        {"TeamMemberCount", members},
                        {"TeamDesc", "We fly every evening."},
                        {"Status", 1},
                        {"PendingList", "{}"},
                        {"BlackList", "{}"},
                        {"TeamMembers", all}};
}
