#pragma once

#include "game/ui/binding/ItemContext.h"

/// An avatar that the player can put on, or buy.
class AvatarModel : public UIBinding::ItemContext {
public:
    engine::Text avatarId;

    UIBinding::Property<engine::Text> Icon;
    UIBinding::BoolProperty Selected;  // the player wears it
    UIBinding::BoolProperty Own;

    void Show(const engine::Text& id);
    /// Shows again whether the player has it, and wears it.
    void Refresh();
    void Click() override;
};
