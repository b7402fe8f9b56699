#pragma once

#include "engine/scene/Component.h"

/// Counts the seconds of play. Scripts can replace Tick, which runs every second.
class TimeWatcher : public engine::Component {
public:
    int tickCnt = 0;

    void Init() { CallLater({this, &TimeWatcher::Tick}, 1, 1); }
    void Tick() { ++tickCnt; }
};
