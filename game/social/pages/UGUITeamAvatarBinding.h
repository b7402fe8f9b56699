#pragma once

#include "game/ui/binding/ImageBindings.h"

/// Draws a team's emblem, of which the model has the numbers: "37" is sign 7 on shield 3. Pages copy the
/// template TeamEmblem.
class UGUITeamAvatarBinding : public UIBinding::StringBinding {
public:
    engine::Ref<engine::Image> Team_B;  // the shield
    engine::Ref<engine::Image> Team_F;  // the sign on it
    bool MakePixelPerfect = true;
    float Scale = 1;

    /// Reads an emblem's numbers: those of its sign and of its shield. An emblem of an unusual length is
    /// "11".
    static void ParseAvatar(const engine::Text& value, engine::Text& badgeIndex, engine::Text& flagIndex);

    void UpdateScale(float scale);

protected:
    void ApplyNewValue(const engine::Text& value) override;
};
