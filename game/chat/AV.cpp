#include "game/chat/AV.h"

#include "game/common/GameConfig.h"

using namespace engine;

void AV::CreatClient(int) {}
void AV::Logout() {}
bool AV::HasClient() { return false; }
AVStatus AV::Status() { return AVStatus::None; }
void AV::Reconnect() {}
Text AV::RealtimeServer() { return {}; }

Text AV::GetClientId(int userId) {
    using GameFramework::GameConfig;
    return GameConfig::GameSymbol() + ToText(GameConfig::Region()) + "_" + std::to_string(userId);
}

Text AV::ClientId() { return {}; }
bool AV::IsMyself(const Text& clientId) { return HasClient() && clientId == ClientId(); }

bool AV::QueryConvCompleted() { return false; }
std::vector<Text> AV::JoinedConvs() { return {}; }
bool AV::InCachedConvs(const Text&) { return false; }
Ref<AVConversation> AV::GetConversation(const Text& conversationId) {
    return Make<AVConversation>(conversationId);
}

Ref<TextMessage> AV::SendMessage(const Ref<TextMessage>& message, bool, const Text& conversationId) {
    message->ConversationId = conversationId;
    message->Sent = false;
    return message;
}

Ref<TextMessage> AV::SendTextMessage(const Text& text, bool isTransient, const Text& conversationId) {
    return SendMessage(Make<TextMessage>(text), isTransient, conversationId);
}

void AV::ReadMsg(const Text&) {}
void AV::QueryHistory(const Text&, int, double, Callable<void(bool, const History&)> done) {
    done(false, {});
}
void AV::CreateConversation(const Text&, Callable<void(bool, const Text&, const Text&)> done) {
    done(false, "IMClient is Null", {});
}
void AV::JoinConversation(const Text&, Callable<void(bool)> done) {
    if (done) done(false);
}
void AV::LeftConversation(const Text&) {}
