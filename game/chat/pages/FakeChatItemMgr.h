#pragma once

#include <unordered_map>

#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/chat/pages/MsgItem.h"

/// The place of a message in the chat list. Heights go up from the upper end of the list, so they are below
/// 0.
struct FakeChatItem {
    engine::Vector2 Position;  // of its middle
    float Height = 0;
    engine::Ref<::TextMessage> TextMessage;
    bool CanDonation = false;   // whether it asks for blueprints that the player can give
    engine::Ref<MsgItem> View;  // none while the place is far out of sight

    float Top() const { return Position.y + Height / 2; }
    float Bottom() const { return Position.y - Height / 2; }
};

/// Shows the messages of a chat below each other, with views only for those in sight. The newest stands at
/// the lower end, even when there are few. The list is the content of a scroll view, and a page fills it anew
/// whenever its messages change:
///
///     list->Init();
///     for (const auto& message : messages) list->AddFakeItem(height, message);
///     list->RemoveRedundantItem();
class FakeChatItemMgr : public engine::Component {
public:
    // The views of each kind of message.
    engine::Ref<engine::Template> ActionItemTemplate;
    engine::Ref<engine::Template> BattleItemTemplate;
    engine::Ref<engine::Template> DonationRequestItemTemplate;
    engine::Ref<engine::Template> MsgItemTemplate;

    /// The free space at both ends of the list, and between messages.
    float Padding = 16;
    float Space = 15;

    std::vector<FakeChatItem> FakeChatItems;

    void Init();
    void AddFakeItem(float height, TextMessage* message);
    /// Ends the filling. Who reads older messages still sees the same ones.
    void RemoveRedundantItem();

    /// Whether the newest message is in sight, or there is none.
    bool LastItemVisibleInView() const;
    /// -1 when a request that the player can fulfil lies below the visible part of the list, 1 when it lies
    /// above. All other messages have 0.
    int VisibleIndex(const FakeChatItem& item) const;
    /// The vertical position of the scroll view at which a height of the list is in sight.
    float VerticalNormalizedPos(float height) const;

    void OnCreated() override;
    void LateUpdate() override;

private:
    /// A part of the list.
    struct Range {
        float bottom, top;
        bool Meets(const FakeChatItem& item) const { return bottom <= item.Top() && item.Bottom() <= top; }
    };
    Range Window() const;

    void OnScroll(engine::Vector2 position) { ShowItems(); }
    void ShowItems();
    void Release(FakeChatItem& item);
    MsgItem* Take(const FakeChatItem& item);
    MsgItem* Create(const engine::Template* look);
    engine::Template* TemplateFor(const TextMessage& message) const;
    void KeepPlace();

    engine::Ref<engine::ScrollView> _scroll;
    bool _isOutdated = false;  // since the list was filled
    std::unordered_map<engine::Template*, std::vector<engine::Ref<MsgItem>>> _free;  // views without messages
    /// The messages from the first one in sight on, when the filling began, and how far their upper ends were
    /// below that of the window.
    std::vector<std::pair<engine::Ref<TextMessage>, float>> _read;
};
