#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// Shows another team, or another player, to whom a chat has led.
class PopPage_ChatInfo : public PopTabsPage {
public:
    struct Params {
        int TeamId = 0;  // 0 for a player
    };

protected:
    void OnCreate() override { CloseVisible = true; }
    void OnRefresh() override;
    void OnDismiss() override;
};
