/*
 * Runs a chat page: it refills the list when messages change, follows the newest one and sends
 * what the player writes. Derived chats only mark the list as outdated; the update does the
 * filling once, however many messages came, and waits while the player is busy with the list. The
 * filling calls back into the derived chat, which adds its messages one by one. Sending goes
 * through shared checks before the derived chat gets the text.
 */
#include "game/chat/pages/Social_Chat.h"

#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Selection.h"
#include "game/chat/AV.h"
#include "game/chat/InputFilter.h"
#include "game/chat/pages/ChatTextMsgItem.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;

namespace {

constexpr float ScrollTime = 0.5f;
constexpr const char* Bubble = "ChatBubble";

const MiscCfgData& Limits() { return CfgDataCollection::GetMiscCfgData(); }

}  // namespace

void Social_Chat::OnCreate() {
    Input->characterLimit = Limits().ChatTextLimit;
    Input->ValueChanged.Add({this, &Social_Chat::OnTyped});
    Input->Submitted.Add({this, &Social_Chat::OnSubmitted});
    Scroll->ValueChanged.Add({this, &Social_Chat::OnScroll});
}

void Social_Chat::OnBringIn() {
    FillList();
    // A scroll still running from ScrollTo would go on moving the list away from its end.
    Tweens::Kill(Scroll);
    Scroll->StopMovement();
    Scroll->SetVerticalPosition(0);
}

// ---- the list

/// Who sees the newest message, or has written one, also sees the next.
void Social_Chat::Update() {
    // The player's own new message is shown even while he touches the screen or has a bubble open.
    if (!_isOutdated || (IsHeld() && !_hasWritten)) return;
    // Must be asked before FillList, which replaces the places that the answer depends on. The
    // exchange also clears the flag, so one written message causes one scroll.
    const bool follows = std::exchange(_hasWritten, false) || FakeChatItemMgr->LastItemVisibleInView();
    FillList();
    if (follows) ScrollTo(0);
}

bool Social_Chat::IsHeld() { return !engine::Input::Touches().empty() || PageMgr::IsPageActice(Bubble); }

void Social_Chat::FillList() {
    _isOutdated = false;
    // The old heights serve as a source for this filling only. Texts that are no longer in the
    // list drop out of the cache, so it does not grow with the chat.
    _earlierHeights = std::exchange(CachedMsgHeight, {});
    FakeChatItemMgr->Init();
    UpdateRealyMsg();
    FakeChatItemMgr->RemoveRedundantItem();
    _earlierHeights.clear();
    IsEmpty = FakeChatItemMgr->FakeChatItems.empty();
}

void Social_Chat::AddTextMessage(TextMessage* message) {
    FakeChatItemMgr->AddFakeItem(HeightOf(message->ShownText()), message);
}

float Social_Chat::HeightOf(const Text& text) {
    // One lookup both finds and reserves the entry. A text already met in this filling returns at
    // once, one from the last filling is copied over, and only a new text is measured, on the
    // template itself, so no view is needed.
    const auto [height, isNew] = CachedMsgHeight.try_emplace(text);
    if (!isNew) return height->second;
    const auto earlier = _earlierHeights.find(text);
    if (earlier != _earlierHeights.end()) return height->second = earlier->second;
    return height->second = FakeChatItemMgr->MsgItemTemplate->root->Need<ChatTextMsgItem>()->HeightOf(text);
}

void Social_Chat::ScrollTo(float position) {
    ScrollRectExtend::MoveTo(Scroll, {Scroll->HorizontalPosition(), position}, ScrollTime, Ease::OutQuad);
}

void Social_Chat::OnScroll(Vector2) {
    OneClickDirectVisible = !FakeChatItemMgr->LastItemVisibleInView();
    PageMgr::Hide(Bubble);
}

// ---- writing

void Social_Chat::OnTyped(Text text) { Input->SetText(InputFilter::Filter(text, Limits().ChatTextLimit)); }

/// The player can go on writing.
void Social_Chat::OnSubmitted(Text) {
    Send();
    Input->BeginEditing();
}

void Social_Chat::OnTapSend() {
    Send();
    Selection::Set(Input->Object());
}

void Social_Chat::Send() {
    const Text text = InputFilter::Filter(
        InputFilter::SplitNewline(Input->Text(), Limits().ChatTextLineLimit), Limits().ChatTextLimit);
    if (InputFilter::IsBlank(text)) return;
    if (!AV::Connected()) return TipsMar::Create("Offline2", UIDataUtils::RED_TXT_COLOR);
    // Exactly the interval is still too soon. _lastSendTime starts far in the past, so the first
    // message is not held back.
    if (Time::SinceStart() - _lastSendTime <= GameEtcCfgMgr::Inst()->GlobalChatInterval)
        return TipsMar::Create("messageTooOften", UIDataUtils::RED_TXT_COLOR);
    // A refused text stays in the input, and the waiting time does not start, so the player can
    // try again at once.
    if (!SendMsg(text)) return;
    _lastSendTime = Time::SinceStart();
    _hasWritten = true;
    Input->SetText("");
}
