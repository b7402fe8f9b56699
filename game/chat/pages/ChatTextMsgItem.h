#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LineLayout.h"
#include "game/chat/pages/MsgItem.h"

/// A text in the world chat. Those of the player stand on the right.
class ChatTextMsgItem : public TextMsgItem {
public:
    UIBinding::Property<engine::Text> Avatar;
    /// How long ago the message was sent, or that it could not be sent.
    UIBinding::Property<engine::Text> SendTime;
    UIBinding::BoolProperty IsFailed;

    engine::Ref<engine::Label> TextLabel;
    engine::Ref<engine::Rectangle> Plate;  // behind the text, and as wide as it needs
    engine::Ref<engine::RowLayout> Header;
    engine::Ref<engine::Rectangle> Face;
    float LongestLine = 1000;
    /// How much higher the view is than its text.
    float OffsetY = 120;

    float HeightOf(const engine::Text& text) const { return Measure(text).y + OffsetY; }
    /// Shows what the player can do about the author.
    void Click();

    void Update() override;

protected:
    void SetUp(const TextMessage& message) override;
    virtual bool IsGlobal() const { return true; }

private:
    engine::Vector2 Measure(const engine::Text& text) const { return TextLabel->Measure(text, LongestLine); }
    void Align();
    void ShowSendTime();

    int id = 0;
    int teamId = 0;
    double _sentTime = 0;  // in milliseconds
    double _lastUpdateTime = 0;
};

/// A text in the chat of a team, with the author's rank there.
class TeamChatTextMsgItem : public ChatTextMsgItem {
protected:
    void SetUp(const TextMessage& message) override;
    bool IsGlobal() const override { return false; }
};
