#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_TeamGiftInfoModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::IntProperty Diamond;  // for the buyer
    UIBinding::Property<engine::Text> GiftInfo;
    UIBinding::Property<engine::Text> Icon;

    void Show(int index);
};

/// Explains one of the store's gifts for the whole team.
class PopPage_TeamGiftInfo : public PageWith<PopPage_TeamGiftInfoModel> {
public:
    struct Params {
        int Index;  // its place among them
    };

protected:
    void OnBringIn() override { StandardModel()->Show(Param.As<Params>().Index); }
};
