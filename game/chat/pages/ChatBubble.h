#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// A bubble beside a message: what the player can do about its author.
class ChatBubble : public AbstractBubble {
public:
    struct Params {
        engine::Vector3 position;  // of the tapped message
        engine::Text alias;
        int id = 0;
        int teamId = 0;  // 0 for none
        bool isGlobal = false;
    };

    UIBinding::Property<engine::Text> Alias;
    /// Whether the message is for all players. The commander takes care of a team's chat.
    UIBinding::BoolProperty ReportVisible;

    void ShowPlayerInfo();
    void ShowTeamInfo();
    void ShowReportConfirm();
    void ShowBlockConfirm();

protected:
    void OnRefreshInFact() override;

private:
    int _id = 0;
    int _teamId = 0;
};
