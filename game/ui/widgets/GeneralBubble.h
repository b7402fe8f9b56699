#pragma once

#include "engine/ui/Label.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// A bubble with a text that explains the tapped element. It is as high as the text.
class GeneralBubble : public AbstractBubble {
public:
    struct Params {
        engine::Text title = "";
        engine::Text msg = "";
        // The place and size of the tapped element. Without them no bubble appears.
        engine::Vector3 pos;
        engine::Vector2 size;
        BubbleDirection dir = BubbleDirection::Bottom;
        // Its width counts; zero keeps that of the template.
        engine::Vector2 bodySize = engine::Vector2::Zero;
        engine::Vector2 bodyOffset = engine::Vector2::Zero;
        bool tweenOnDismiss = true;
    };

    engine::Ref<engine::Label> message;

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;

    void OnTapSelf() { CustomHide(true); }

protected:
    void OnRefreshInFact() override;

private:
    void Place(const Params& told);
};
