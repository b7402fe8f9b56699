/*
 * Declares the bound texts, picture names and colours of a festival page, together with a direct
 * reference to the heading's outline. The fields have no initial values here, and OnBringIn is the
 * one hook of the page that is overridden.
 */
#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/effects/OutlineShadow.h"
#include "game/ui/pages/AbstractPage.h"

/// Announces the present festival.
class Activity_Overview : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Time;  // from when until when it lasts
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
    void OnBringIn() override;
};
