#pragma once

#include "engine/scene/Component.h"

/// Finds out which server of the battle rooms is the nearest one.
class PingTester : public engine::Component {
public:
    void Start() override;

private:
    void Ping();
};
