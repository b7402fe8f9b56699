/*
 * Plays the device against a GameServer in the same process. A request becomes JSON text with its
 * date as the last value; Send packs a batch into an encrypted envelope, signs it when secret is
 * set, follows the answer to its end and returns the decrypted replies. Building a request also
 * moves the simulated clock, so requests have to be built in the order in which they should
 * happen.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "engine/scene/Time.h"
#include "game/common/DESEncryption.h"
#include "game/common/DeviceSignature.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/assets/ABManager.h"
#include "localserver/GameServer.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/TestFolders.h"

/// The game server on its own: tests say what a device sends.
struct GameServerFixture : testing::Test {
    TestFolders folders;
    engine::Engine engine;
    GameServer server{folders.root + "/players"};
    engine::Text secret;  // of the device; older versions of the game have none
    std::vector<std::string> faults;
    const LogNotes listener{faults, LogNotes::Errors};

    GameServerFixture() {
        engine::AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    }

    /// A request a minute after the last one, so that the server does not take it for a repeated one.
    static engine::Json Request(const char* name, engine::Json::List values) {
        static int time = 0;
        return RequestAt(time += 60'000, name, std::move(values));
    }
    static engine::Json RequestAt(double time, const engine::Text& name, engine::Json::List values) {
        // The clock does not go back here: when it stands at 120000, a request for 60000 leaves it
        // there, yet still carries 60000 as its own date.
        engine::Time::Simulate(std::max(engine::Time::UtcMilliseconds(), static_cast<int64_t>(time)));
        values.emplace_back(time);
        return engine::Json(engine::Json::Object{{"method", name}, {"params", std::move(values)}}).Write();
    }
    static engine::Text Envelope(const engine::Json::List& requests, const char* player, const char* device) {
        const engine::Json envelope =
            engine::Json::Object{{"params", engine::Json::List{requests, player, device}}};
        return DESEncryption::Encrypt(envelope.Write(), EmbeddedConfig::Http());
    }
    static engine::Json Replies(const std::string& body) {
        return (*engine::Json::Parse(DESEncryption::Decrypt(body, EmbeddedConfig::Http())))["params"];
    }
    /// Sends requests, and returns the replies.
    engine::Json Send(const engine::Json::List& requests, const char* device = "phone",
                      const char* player = "ana") {
        const engine::Text data = Envelope(requests, player, device);
        HttpServer::Request request{.fields = {{"RPCData", data}}};
        if (!secret.IsNone()) {
            // The signature covers the encrypted text that is sent, so it can be made only after
            // Envelope.
            request.fields["signature"] = DeviceSignature::OfBatch(secret, data);
            request.fields["secret"] = DESEncryption::Encrypt(secret, EmbeddedConfig::Http());
        }
        // A long batch is answered in steps: while goOn is set, calling it yields the next answer,
        // and the replies are read from the last one.
        HttpServer::Answer answer = server.Handle(request);
        while (answer.goOn) answer = answer.goOn();
        return Replies(answer.body);
    }
    /// Sends a battle that took ten minutes.
    void Fight(const engine::Json& battle) {
        // RequestAt also moves the clock to this end, so the ten minutes have passed for later
        // requests too.
        const auto end = static_cast<double>(engine::Time::UtcMilliseconds() + 600'000);
        Send({RequestAt(end, "CalcBattleResult", {battle})});
    }
    engine::Json Profile() { return Send({Request("UpdateUserProfile", {})})[0]["params"]; }
};
