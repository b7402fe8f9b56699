#pragma once

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/scene/Time.h"
#include "game/common/assets/ABManager.h"
#include "game/config/ExpDataMgr.h"
#include "localserver/Batch.h"
#include "localserver/chat/Conversations.h"
#include "tests/game/TestFolders.h"

/// A server with Ann (1), Ben (2), Cem (3) and Dora (4), who are old enough for teams.
struct TeamServer : testing::Test {
    TestFolders folders;
    engine::Engine engine;
    std::string folder = folders.root + "/players";

    TeamServer() {
        using engine::Json;
        engine::AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"filterwords"});
        int id = 0;
        for (const char* user : {"ann", "ben", "cem", "dora"}) {
            const Json profile = Json::Object{{"id", ++id},
                                              {"UserAlias", user},
                                              {"Gold", 100'000},
                                              {"Diamond", 2000},
                                              {"Exp", ExpDataMgr::Inst()->GetMinExp(30)}};
            engine::Files::Write(
                folder + "/" + user + ".json",
                Json(Json::Object{{"devices", Json::List{"phone"}}, {"profile", profile}}).Write());
        }
    }

    /// Sends a request, and returns the name of the last reply, or the code of an error. `profile` has what
    /// the answer says of the player, and `last` the values of that reply.
    engine::Text Ask(const char* user, const char* request, engine::Json::List values = {}) {
        using engine::Json;
        values.emplace_back(time += 1000);
        const Requests::Form form;
        const Json replies =
            Batch(folder, user, "phone", form)
                .Answer({Json(Json::Object{{"method", request}, {"params", std::move(values)}}).Write()});
        profile = replies[0]["params"];
        const Json& reply = replies[replies.Size() - 1];
        last = reply["params"];
        return reply["method"] == "ProcessError" ? last[0].ToText() : reply["method"].ToText();
    }
    /// Ann's team.
    int Found(TeamTypeEnum type = TeamTypeEnum::TeamType_Allow) {
        const auto conversation = Conversations::NewOf(1);
        EXPECT_EQ(Ask("ann", "CreateTeamWithConvId",
                      {"Storks", "37", static_cast<int>(type), 0, "We fly\nat night", conversation}),
                  "CreateTeamSuccess");
        return static_cast<int>(*profile["Team"]["id"].Number());
    }

    double time = 0;
    engine::Json profile, last;
};
