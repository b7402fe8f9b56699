#pragma once

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/data/DateTime.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/Startup.h"
#include "game/common/Identifys.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/net/Server.h"
#include "game/player/net/ServerConfig.h"
#include "game/ui/pages/PageMgr.h"
#include "localserver/GameServer.h"
#include "localserver/player/Player.h"
#include "tests/game/StepUntil.h"
#include "tests/game/TestFolders.h"

/// For tests of what the game and its server agree on: the player "ana" is logged in, and pages can be shown.
struct GameWithServer : testing::Test {
    using Json = engine::Json;

    TestFolders folders;
    const std::string players = folders.root + "/players";
    engine::Engine engine;
    const GameServer game{players};
    HttpServer server{0, [this](const HttpServer::Request& request) { return game.Handle(request); }};
    UserProfile& player = *UserProfile::Inst();

    GameWithServer() {
        Startup::Open("Pages");
        engine.Step(0);
        PageMgr::SetUIParent(engine::Scenes::FindObject("UI/Pages"));
        ServerConfig::SetUrl("http://127.0.0.1:" + std::to_string(server.Port()) + "/ZN4/index.php");
        Identifys::SetUserId("ana");
        Server::Inst()->LoadRPCData();
        Ask("Login");
    }

    void Ask(const char* request, const Json::List& values = {}) {
        Client::RequestWithoutMask(request, values);
        Wait();
    }
    /// A frame, after everybody who was asked has answered.
    void Step(float seconds = 0.02f) {
        AwaitOthers([this] { server.Serve(0.001f); });
        engine.Step(seconds);
    }
    /// Until the game has asked nobody anything for some frames.
    void Wait() {
        for (int calm = 0; calm < 10; ++calm) {
            if (engine::Underway::Count() > 0) calm = 0;
            Step();
        }
    }
    void GoTo(const engine::DateTime& time) {
        engine::Time::Simulate(time.UnixMilliseconds());
        Ask("UpdateUserProfile");
    }
    /// Changes the player's record on the server.
    void Change(const std::function<void(Player&)>& change) {
        Player record(players, "ana");
        change(record);
        record.Save();
        Ask("UpdateUserProfile");
    }
};
