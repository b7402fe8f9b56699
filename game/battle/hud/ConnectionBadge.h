#pragma once

#include "engine/ui/Image.h"
#include "game/battle/net/PlayerAgent.h"

/// Beside another player's plane: his connection is slow, or lost.
class ConnectionBadge : public engine::Component {
public:
    /// None for what no player flies.
    void Watch(PlayerAgent* player);

    void Update() override;

private:
    enum class Health { Good, Slow, Lost };

    Health Judge();
    bool HasPeak();
    void Show(Health health);

    engine::Ref<PlayerAgent> _playerAgent;
    Health _shown = Health::Good;
    // His plane was late; that stays to be seen for some time.
    bool _hasPeak = false;
    float _peakDuration = 0;
};
