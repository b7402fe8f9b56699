#pragma once

#include "engine/ui/Rectangle.h"
#include "game/chat/TextMessage.h"
#include "game/ui/binding/Property.h"
#include "game/ui/binding/UGUIMonoContext.h"
#include "game/ui/widgets/RectTransformExtend.h"

/// Shows a message in the chat list. Only messages in sight have such a view, so it shows one after another.
class MsgItem : public UGUIMonoContext {
public:
    /// Whether the player himself has written the message.
    UIBinding::BoolProperty IsMe;

    void Show(const TextMessage& message);
    /// Whether the view has shown this message last. Messages on their way to the server have no id yet.
    bool HasShown(const TextMessage& message) const { return !MsgId.IsEmpty() && MsgId == message.Id; }
    void SetVisible(bool isVisible) { Object()->SetActive(isVisible); }

protected:
    virtual void SetUp(const TextMessage& message) = 0;

    engine::Text MsgId;
};

/// A message with a text and its author.
class TextMsgItem : public MsgItem {
public:
    UIBinding::Property<engine::Text> Alias;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> TeamTitle;
    UIBinding::BoolProperty IsVip;

    /// The element at whose middle a bubble about the message points.
    engine::Ref<engine::Rectangle> BubbleAnchor;
    engine::Vector3 BubblePosition() const { return RectTransformExtend::GetWidgetWorldPoint(BubbleAnchor); }

protected:
    static constexpr double UpdateInterval = 0.5;  // of what the clock changes

    void ShowAuthor(const TextMessage& message);
};
