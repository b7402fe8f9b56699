#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Tells the player that the game is on its way back into the battle, or that it has given up.
class ReconnectPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> ReconnectText;

    static void ShowReconnect(int reconnectCount, int maxReconnectCount);
    static void ShowReconnectFailed();
    static void HideReconnect();

    void Update() override;

protected:
    void OnDismiss() override { _ellipsisValue = 0; }

private:
    void ShowAttempt();

    float _ellipsisValue = 0;  // seconds since the page was shown
    int _reconnectCount = 0;
    int _maxReconnectCount = 0;
};
