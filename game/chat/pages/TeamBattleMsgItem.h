#pragma once

#include "game/chat/TextMessage.h"
#include "game/chat/pages/MsgItem.h"

/// A team-mate's invitation to a friendly battle. AVChatMessageHandler removes it when it has ended.
class TeamBattleMsgItem : public TextMsgItem {
public:
    UIBinding::Property<engine::Text> LeftTime;
    UIBinding::Property<engine::Text> BattleMembers;  // "1/2": one of two is there
    UIBinding::Property<engine::Text> PlaneStr;
    UIBinding::BoolProperty CanJoin;

    void ClickButton();

    void Update() override;

protected:
    void SetUp(const TextMessage& message) override;

private:
    void Refresh();
    engine::Text CountMembers() const;

    BattleTextMessage _invitation;
    double _lastUpdateTime = 0;
};
