#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Over the world map, which is seen as long as this page is shown.
class MapUIPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::IntProperty Level;
    UIBinding::FloatProperty ExpProgress;
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;

    /// Back to the hangar.
    void ClickBack();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void RefreshProfile();
};
