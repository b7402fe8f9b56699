#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The hangar's own page. It shows who plays; what he can do here is still to come.
class MainPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::IntProperty Level;
    UIBinding::FloatProperty ExpProgress;
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;

protected:
    void OnBringIn() override;

private:
    void RefreshProfile();
};
