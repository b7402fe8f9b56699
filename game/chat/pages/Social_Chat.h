#pragma once

#include <unordered_map>

#include "engine/ui/InputField.h"
#include "game/chat/pages/FakeChatItemMgr.h"
#include "game/ui/pages/AbstractPage.h"

/// A chat of the social page: its messages, and the line in which the player writes. Each kind of chat
/// derives from it, and lets UpdateMsg run whenever its messages have changed.
class Social_Chat : public AbstractPage {
public:
    engine::Ref<engine::InputField> Input;
    engine::Ref<engine::ScrollView> Scroll;
    engine::Ref<::FakeChatItemMgr> FakeChatItemMgr;

    UIBinding::BoolProperty IsEmpty;
    /// Whether there are newer messages below those in sight.
    UIBinding::BoolProperty OneClickDirectVisible;
    /// Shows the newest message.
    void OneClickDirect() { ScrollTo(0); }
    void OnTapSend();

    void Update() override;

protected:
    void OnCreate() override;
    /// Shows the newest messages.
    void OnBringIn() override;

    /// Sends a text. False when the player may not write now; then he keeps it.
    virtual bool SendMsg(const engine::Text& text) = 0;
    /// Adds all messages to the list, the oldest first.
    virtual void UpdateRealyMsg() = 0;
    /// Shows the list anew, once the player does not touch it any more.
    void UpdateMsg() { _isOutdated = true; }
    void AddTextMessage(TextMessage* message);
    /// Moves the list to a position of the scroll view; 0 is its end.
    void ScrollTo(float position);

private:
    using Heights = std::unordered_map<engine::Text, float>;

    /// Whether the player is busy with a message that must not move away.
    static bool IsHeld();
    void FillList();
    float HeightOf(const engine::Text& text);

    void OnTyped(engine::Text text);
    void OnSubmitted(engine::Text text);
    void Send();
    void OnScroll(engine::Vector2 position);

    bool _isOutdated = false;
    bool _hasWritten = false;  // since the list was filled
    double _lastSendTime = -1e9;
    // Of the texts in the list, and of those that were there before.
    Heights CachedMsgHeight, _earlierHeights;
};
