#pragma once

#include "game/chat/pages/Social_Chat.h"

/// The chat of all players.
class Social_Global : public Social_Chat {
protected:
    void OnBringIn() override;
    bool SendMsg(const engine::Text& text) override;
    void UpdateRealyMsg() override;
};
