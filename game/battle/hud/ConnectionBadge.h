#pragma once

#include "engine/ui/Image.h"
#include "game/battle/net/PlayerAgent.h"

/// A sign beside another player's plane: his connection is slow, or lost.
class ConnectionBadge : public engine::Component {
public:
    /// Watches this player's connection; none for a unit that no player flies.
    void Watch(PlayerAgent* player);

    void Update() override;

private:
    enum class Health { Good, Slow, Lost };

    Health Judge();
    bool HasPeak();
    void Show(Health health);

    engine::Ref<PlayerAgent> _playerAgent;
    Health _shown = Health::Good;
    // His plane was late, which is shown for some seconds.
    bool _hasPeak = false;
    float _peakDuration = 0;
};
