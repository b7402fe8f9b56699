/*
 * Puts a message into a reused view: showing makes it visible, and the derived setup is skipped
 * when the view still holds that message.
 */
#include "game/chat/pages/MsgItem.h"

#include "game/chat/AV.h"
#include "game/common/LanguageManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

void MsgItem::Show(const TextMessage& message) {
    SetVisible(true);
    if (HasShown(message)) return;
    // HasShown compares with this id, so an empty one makes the next Show set up again.
    MsgId = message.Id;
    SetUp(message);
}

void TextMsgItem::ShowAuthor(const TextMessage& message) {
    IsMe = message.SenderClientId == AV::GetClientId(UserProfile::Inst()->id);
    Alias = IsMe ? LanguageManager::GetValue("YOU") : message.SendAlias;
    IsVip = message.IsVip;
}
