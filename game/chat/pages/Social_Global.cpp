/*
 * Connects the shared chat page to the world chat: its messages fill the list, and an update
 * message marks it outdated. History is requested on entry only while the chat room is not joined.
 */
#include "game/chat/pages/Social_Global.h"

#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/common/MessengerName.h"

using namespace engine;

void Social_Global::OnBringIn() {
    Social_Chat::OnBringIn();
    Listen(MessengerName::MSG_UpdateWorldMsg, &Social_Global::UpdateMsg);
    AVChatManager* chat = AVChatManager::InstAC();
    if (!chat->JoinedChatRoom) chat->GetGlobalHistoryMessage();
}

bool Social_Global::SendMsg(const Text& text) {
    AVChatManager* chat = AVChatManager::InstAC();
    if (chat->Forbiddened()) return false;
    chat->SendWorldMessage(text);
    // False makes Social_Chat keep the text in the input, so it is cleared only once the room is
    // joined.
    return chat->JoinedChatRoom;
}

void Social_Global::UpdateRealyMsg() {
    for (const auto& message : AVChatMessageHandler::InstAC()->GlobalMessages) AddTextMessage(message);
}
