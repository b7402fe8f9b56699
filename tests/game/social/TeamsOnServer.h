/*
 * Gives tests four players on disk and a way to speak to the server in their names. The
 * constructor loads the tables and writes one file for each player; Send then passes a request to
 * the server with that folder and sorts the replies into profile, last and a list of names. Ask
 * builds on Send and reduces the replies to one text, and Found uses Ask to give a test its team.
 * Since profile and last are overwritten by every request, a test has to read them before it sends
 * the next one.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/scene/Time.h"
#include "game/common/assets/ABManager.h"
#include "game/config/ExpDataMgr.h"
#include "tests/game/SendAs.h"
#include "tests/game/TestFolders.h"

/// Ann (1), Ben (2), Cem (3) and Dora (4) are old enough for teams.
struct TeamsOnServer : testing::Test {
    TestFolders folders;
    engine::Engine engine;
    // Members are initialised in the order of their declaration, so folders has to stand above
    // this line.
    const std::string folder = folders.root + "/players";

    TeamsOnServer() {
        engine::AddTemplateReaders();
        // The tables have to be there before GetMinExp is asked for the experience of level 30
        // below.
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"filterwords"});
        int id = 0;
        for (const char* user : {"ann", "ben", "cem", "dora"}) {
            const engine::Json profile = engine::Json::Object{{"id", ++id},
                                                              {"UserAlias", user},
                                                              {"Gold", 100'000},
                                                              {"Diamond", 2000},
                                                              {"Exp", ExpDataMgr::Inst()->GetMinExp(30)}};
            // The file is named after the user, and its device is the same "phone" with which Send
            // speaks.
            engine::Files::Write(folder + "/" + user + ".json",
                                 engine::Json(engine::Json::Object{{"devices", engine::Json::List{"phone"}},
                                                                   {"profile", profile}})
                                     .Write());
        }
    }

    /// The names of the replies. What the first one says of the profile is in `profile`.
    std::vector<engine::Text> Send(const char* user, const char* request, engine::Json::List values) {
        const engine::Json replies = SendAs(folder, user, "phone", request, std::move(values));
        profile = replies[0]["params"];
        std::vector<engine::Text> names;
        for (size_t i = 1; i < replies.Size(); ++i) names.push_back(replies[i]["method"].ToText());
        // If the profile is the only reply, last holds the same params as profile.
        last = replies[replies.Size() - 1]["params"];
        return names;
    }
    // Gives the name of the last reply, "" if only the profile came, and for a ProcessError its
    // first value, so that a test can compare the reason directly.
    engine::Text Ask(const char* user, const char* request, engine::Json::List values = {}) {
        const auto names = Send(user, request, std::move(values));
        return names.empty() ? "" : names.back() == "ProcessError" ? last[0].ToText() : names.back();
    }
    /// Ann's team.
    int Found(TeamTypeEnum type = TeamTypeEnum::TeamType_Allow, int medals = 0) {
        // An EXPECT, since the ASSERT macros return without a value and cannot stand in a function
        // that returns int.
        EXPECT_EQ(Ask("ann", "CreateTeamWithConvId",
                      {"Storks", "37", static_cast<int>(type), medals, "We fly\nat night", "team-1-7"}),
                  "CreateTeamSuccess");
        return static_cast<int>(*profile["Team"]["id"].Number());
    }
    /// The titles of a team's members.
    std::map<int, int> Titles(int teamId) const {
        // A team that does not exist gives an empty map.
        std::map<int, int> titles;
        Players players(folder);
        if (const Team* team = players.FindTeam(teamId))
            for (const auto& [id, member] : team->members) titles[id] = static_cast<int>(member.title);
        return titles;
    }

    engine::Json profile, last;
};
