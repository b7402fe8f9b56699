#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Component.h"

/// Finds out which server of the battle rooms is the nearest one.
class PingTester : public engine::Component {
public:
    bool AutoPing = true;

    void Start() override;
    /// It is this one, without asking.
    void SetBestAddress(const engine::Text& address);

private:
    void Ping();
};
