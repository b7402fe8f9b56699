#pragma once

#include "engine/maths/Color.h"
#include "game/chat/pages/MsgItem.h"

/// What has happened in a team, in its chat.
class TeamActionItem : public MsgItem {
public:
    UIBinding::Property<engine::Text> Alias;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::ColorProperty Color;

    engine::Color LeftColor;  // for members who leave
    engine::Color NormalColor;

protected:
    void SetUp(const TextMessage& message) override;
};
