#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// A bubble that explains a reward: what it is, what it is for, and perhaps how much the player has.
class OARewardBubble : public AbstractBubble {
public:
    struct Params {
        // The place and size of the tapped picture. Without them no bubble appears.
        engine::Vector3 pos;
        engine::Vector2 size;
        engine::Text content = "";  // up to three lines
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Property<engine::Text> Own;

protected:
    void OnRefreshInFact() override;
};
