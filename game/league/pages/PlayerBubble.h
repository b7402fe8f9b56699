#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// Stands beside a player's row in the ranking, and leads to his profile and his team.
class PlayerBubble : public AbstractBubble {
public:
    struct Params {
        int PlayerId;
        engine::Text PlayerName;
        int TeamId;  // 0 for none
    };

    UIBinding::Property<engine::Text> PlayerName;
    UIBinding::BoolProperty InTeam;

    void OnTapDetail();
    void OnTapTeam();

protected:
    void OnRefreshInFact() override;

private:
    int _playerId = 0;
    int _teamId = 0;
};
