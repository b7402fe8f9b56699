#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Where players meet between battles: the chat of all, and that of the player's team. It covers the hangar.
class SocialPage : public AbstractPage {
public:
    enum Tab { NoTeam, Team, Global };

    UIBinding::IntProperty ActiveIndex;  // a Tab
    /// Whether the player's level is too low.
    UIBinding::BoolProperty Locked;

    void OnTapBtn(int tab);
    /// Returns to the hangar, unless the player waits in the room of a friendly battle.
    void OnTapReturn();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Refresh();
    void ShowChatBubble(engine::Vector3 position, engine::Text alias, int id, int teamId, bool isGlobal);
};
