#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows a long text, such as rules.
class PopPage_LongInfo : public AbstractPage {
public:
    /// Both texts are shown as they are, not looked up as keys.
    struct Params {
        engine::Text title;
        engine::Text content;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Message;

    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnDismiss() override { Param.Clear(); }
};
