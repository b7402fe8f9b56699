#pragma once

#include "engine/scene/Component.h"

/// Base of parts of the UI outside of pages that are their own model: the view on the same object shows the
/// members of the derived class.
class UGUIMonoContext : public engine::Component {
public:
    void OnCreated() override;
};
