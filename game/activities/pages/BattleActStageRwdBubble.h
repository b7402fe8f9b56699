#pragma once

#include "game/config/GameMode.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// What the player gets for a stage of an event. He takes it with a tap.
class BattleActStageRwdBubble : public AbstractBubble {
public:
    struct Params {
        engine::Vector3 pos;
        engine::Vector2 size;
        GameMode gameMode = GameMode::Null;
        int stage = 0;
        bool mask = false;  // he cannot tap anything else before
    };

    UIBinding::Property<engine::Text> Icon;
    UIBinding::BoolProperty Maskable;
    UIBinding::IntProperty Amount;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::BoolProperty State;  // whether it can be taken

    void OnTapSelf();

protected:
    void OnRefreshInFact() override;

private:
    GameMode gameMode = GameMode::Null;
    int stage = 0;
};
