#pragma once

#include "game/hangar/pages/BpIntroItem.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_LeagueBpIntroPageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> SubTitle;
    UIBinding::Collection<BpIntroItem> BpIntroItemList;  // each item shows two leagues
};

/// Shows the blueprints that all leagues bring.
class PopPage_LeagueBpIntroPage : public PageWith<PopPage_LeagueBpIntroPageModel> {
protected:
    void OnCreate() override;
};
