#pragma once

#include "engine/scene/Component.h"

/// A part of the UI outside pages that is its own model: the view beside it shows what the derived class
/// holds.
class UGUIMonoContext : public engine::Component {
public:
    void OnCreated() override;
};
