#pragma once

#include "engine/scene/Component.h"

/// Lets the back key ask whether the player wants to quit, in each scene that has this component. On a page
/// that can be closed, the key touches that control instead, and on other pop-ups their main action.
class Back : public engine::Component {
public:
    void Update() override;
};
