#pragma once

#include "game/battle/hud/InGameLabelItem.h"
#include "game/ui/pages/AbstractPage.h"

/// Tells in a word how the battle has ended, and closes by itself.
class PopPage_GameOverMsgPage : public AbstractPage {
public:
    struct Params {
        engine::Text text;
        engine::Color color = engine::Color::White;
    };

    engine::Ref<InGameLabelItem> label;

protected:
    void OnBringIn() override;

private:
    engine::Routine HideLater();
};
