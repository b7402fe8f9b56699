/*
 * Fills the view of a chat text and keeps its age current. Setting up copies the message into
 * bound properties, mirrors the layout by author and writes the age; later updates only rewrite
 * the age. A tap on somebody else's message broadcasts what a bubble needs instead of opening a
 * page itself. The team variant runs the same setup and adds the author's rank.
 */
#include "game/chat/pages/ChatTextMsgItem.h"

#include "engine/scene/Time.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

namespace {

/// The room beside a text for the author's face.
constexpr float FaceWidth = 92;

// Division rounds down, so 3599 seconds give 59 minutes and 3600 give 1 hour. A negative age, when
// the server's clock reads earlier than the timestamp, counts as just now.
Text Ago(int64_t seconds) {
    constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    if (seconds < Minute) return LanguageManager::GetValue("JustNow");
    if (seconds < Hour) return LanguageManager::GetValue("MinutesAgo", seconds / Minute);
    if (seconds < Day) return LanguageManager::GetValue("HoursAgo", seconds / Hour);
    return LanguageManager::GetValue("DaysAgo", seconds / Day);
}

}  // namespace

void ChatTextMsgItem::SetUp(const TextMessage& message) {
    ShowAuthor(message);
    Avatar = UIDataUtils::GetAvatarSprite(IsMe ? UserProfile::Inst()->UserAvatar : message.SendAvatar);
    Msg = message.ShownText();
    id = message.SendId;
    teamId = message.SendTeamId;
    _sentTime = message.ServerTimestamp;
    IsFailed = !message.Sent;
    // Align reads IsMe and Msg, and ShowSendTime reads _sentTime and IsFailed, so both must come
    // after these are set.
    Align();
    ShowSendTime();
}

void ChatTextMsgItem::Align() {
    // The text's frame has a negative size delta inside the plate: -40 gives margins of 40, and a
    // text measured 300 wide then gets a plate of 340.
    const float side = IsMe ? 1 : 0, margins = -TextLabel->Frame()->SizeDelta().x;
    Face->SetAnchors({side, 1}, {side, 1});
    Face->SetPivot({side, 1});
    Plate->SetAnchors({side, 0}, {side, 1});
    Plate->SetPivot({side, 0.5f});
    Plate->SetAnchoredPosition({IsMe ? -FaceWidth : FaceWidth, Plate->AnchoredPosition().y});
    Plate->SetSize(LayoutAxis::Horizontal, Measure(Msg).x + margins);
    Header->SetAlignment(IsMe ? Alignment::Right : Alignment::Left);
}

void ChatTextMsgItem::Update() {
    if (Time::Now() - _lastUpdateTime > UpdateInterval) ShowSendTime();
}

void ChatTextMsgItem::ShowSendTime() {
    _lastUpdateTime = Time::Now();
    // Milliseconds become fractional seconds that are rounded below: 59.6 counts as 60 and already
    // shows one minute.
    const double seconds = (TimeManager::InstAC()->ServerTime_MS() - _sentTime) / 1000;
    SendTime = IsFailed ? LanguageManager::GetValue("NotSent") : Ago(std::llround(seconds));
}

void ChatTextMsgItem::Click() {
    if (IsMe) return;
    Messenger::Broadcast(MessengerName::MSG_ShowChatBubble, BubblePosition(), Alias.Value, id, teamId,
                         IsGlobal());
}

void TeamChatTextMsgItem::SetUp(const TextMessage& message) {
    ChatTextMsgItem::SetUp(message);
    TeamTitle = LocalizeUtils::GetTeamTitle(message.TeamTitle);
}
