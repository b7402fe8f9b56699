#pragma once

#include "game/config/GameMode.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// A bubble that shows the reward for a stage of an event. A tap takes it.
class BattleActStageRwdBubble : public AbstractBubble {
public:
    struct Params {
        engine::Vector3 pos;
        engine::Vector2 size;
        GameMode gameMode = GameMode::Null;
        int stage = 0;
        bool mask = false;  // whether the player can tap nothing else until he has taken it
    };

    UIBinding::Property<engine::Text> Icon;
    UIBinding::BoolProperty Maskable;
    UIBinding::IntProperty Amount;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::BoolProperty State;  // whether the reward can be taken

    void OnTapSelf();

protected:
    void OnRefreshInFact() override;

private:
    GameMode gameMode = GameMode::Null;
    int stage = 0;
};
