/*
 * Plays a chat client by hand, so that a test can send the service packets of its own making and
 * look at what comes back. Update takes the arrived packets from the host and gives them to Hear,
 * which answers a greeting with a signed log-in and keeps messages and answers apart for the test.
 * Nothing is taken in between calls of Update, so a test must keep calling it while the server
 * runs.
 */
#pragma once

#include <set>

#include "engine/core/Error.h"
#include "engine/data/Json.h"
#include "engine/net/PacketHost.h"
#include "engine/reflect/TextConversion.h"
#include "game/chat/ChatOperation.h"
#include "game/chat/TextMessage.h"
#include "game/common/DeviceSignature.h"

/// A device that talks to the messaging service as it likes.
class ChatDevice {
public:
    ChatDevice(int port, engine::Text user, engine::Text itsSecret = "of his device")
        : userId(std::move(user)), secret(std::move(itsSecret)), _service(_host.Connect("127.0.0.1", port)) {}

    void Update() {
        while (const auto news = _host.Next()) {
            // Once set, this flag stays set, so a test may look long after the connection has
            // closed.
            isGone |= news->kind == engine::PacketNews::Closed;
            if (news->kind != engine::PacketNews::Received) continue;
            const std::string text(news->bytes.begin(), news->bytes.end());
            Hear(*engine::Json::Parse(text));
        }
    }
    void SendText(const std::string& text) {
        _host.Send(_service, {reinterpret_cast<const uint8_t*>(text.data()), text.size()},
                   engine::Delivery::Sure);
        _host.Flush();
    }
    void Ask(ChatOperation operation, engine::Json::Object values) {
        values.push_back({"do", engine::ToText(operation)});
        SendText(engine::Json(std::move(values)).Write());
    }
    void Say(const engine::Text& conversation, const TextMessage& message, const engine::Text& key = "") {
        Ask(ChatOperation::Say, {{"conversation", conversation}, {"message", message.Write()}, {"key", key}});
    }
    /// The texts of the messages that have come, in their order.
    std::vector<std::string> Heard() const {
        std::vector<std::string> texts;
        for (const engine::Json& packet : messages)
            texts.push_back(TextMessage::Read(packet["message"])->TextContent);
        return texts;
    }

    engine::Text userId, secret;
    bool isIn = false, isGone = false;
    std::vector<engine::Json> messages, answers;

private:
    void Hear(const engine::Json& packet) {
        const std::string operation = packet["do"].ToText();
        // The number in the greeting is signed with the secret, and the secret itself is not put
        // into the packet. A device given another secret gets as far as this but should not see
        // LoggedIn.
        if (operation == "Greet")
            Ask(ChatOperation::LogIn,
                {{"user", userId},
                 {"signature", DeviceSignature::OfRoomNumber(secret, packet["number"].ToText())}});
        isIn |= operation == "LoggedIn";
        if (operation == "Message") messages.push_back(packet);
        if (operation == "Answer") answers.push_back(packet);
    }

    // The host must stay declared before _service, whose initializer already calls Connect on it.
    engine::PacketHost _host{{}};
    int _service;
};
