#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Opens in place of the pages of a feature that is not open to the player yet.
class FuncLockPage : public AbstractPage {
public:
    struct Params {
        engine::Text Func;  // the feature: "Store", "Lab" or "Social"
    };

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> LockHint;
    UIBinding::Property<engine::Text> LockTip;

protected:
    void OnBringIn() override;
};
