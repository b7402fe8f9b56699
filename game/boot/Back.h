#pragma once

#include "engine/scene/Component.h"

/// Lets the back key ask whether to quit. Every scene in which it should has one.
class Back : public engine::Component {
public:
    void Update() override;
};
