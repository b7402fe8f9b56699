#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows a long text, such as rules. Told "title" and "content", which are shown as they are.
class PopPage_LongInfo : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Message;

    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnDismiss() override { Param.Clear(); }
};
