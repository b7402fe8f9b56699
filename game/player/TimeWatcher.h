#pragma once

#include "engine/data/DateTime.h"
#include "engine/scene/Component.h"

/// Counts the seconds of play, and notices when a new day begins. Scripts can replace Tick, which runs every
/// second.
class TimeWatcher : public engine::Component {
public:
    int tickCnt = 0;

    void Init() { CallLater({this, &TimeWatcher::Tick}, 1, 1); }
    void Tick();

private:
    /// The day where the player is, and the one at the server.
    using Days = std::pair<engine::DateTime, engine::DateTime>;
    static Days Today();
    /// Asks the server what the new day has brought.
    void TriggerDaySwitch();

    std::optional<Days> _today;
};
