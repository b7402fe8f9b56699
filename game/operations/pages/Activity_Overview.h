#pragma once

#include "game/operations/pages/ActivityPage.h"
#include "game/ui/effects/OutlineShadow.h"

/// Announces the present festival.
class Activity_Overview : public ActivityPage {
public:
    UIBinding::Property<engine::Text> SubTitle1;
    UIBinding::Property<engine::Text> SubTitle2;
    UIBinding::Property<engine::Text> SubTitle3;
    UIBinding::Property<engine::Text> SubTitle4;
    UIBinding::Property<engine::Text> Icon;  // the large picture
    UIBinding::Property<engine::Text> SubIcon;
    UIBinding::ColorProperty HeadColor;
    UIBinding::ColorProperty MessageColor;

    engine::Ref<Lumet::UGUI::Effects::OutlineShadow> headOutline;

protected:
    void Refresh() override;
};
