#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// Explains what was tapped.
class GeneralBubble : public AbstractBubble {
public:
    struct Params {
        engine::Text title = "";
        engine::Text msg = "";
        // The place and size of what was tapped. Without them there is no bubble.
        engine::Vector3 pos;
        engine::Vector2 size;
        BubbleDirection dir = BubbleDirection::Bottom;
        engine::Vector2 bodySize = engine::Vector2::Zero;  // then as the template has it
        engine::Vector2 bodyOffset = engine::Vector2::Zero;
        bool tweenOnDismiss = true;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;

    void OnTapSelf() { CustomHide(true); }

protected:
    void OnRefreshInFact() override;
    void OnFinishBringIn() override;

private:
    void Place(const Params& told);

    bool _hasPlace = false;
};
