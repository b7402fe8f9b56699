#pragma once

#include "game/ui/pages/AbstractMode.h"

class PopPage_RecycleEquipPageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> equipFullIdx;
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> EquipmentBKG;
    UIBinding::BoolProperty NatureIconActive;
    UIBinding::Property<engine::Text> NatureIcon;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Property<engine::Text> Attr;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostValue;

    void Refresh();
    void OnTapOK();
};

/// Asks before a piece in the storage is taken apart, and shows its effect and what the player gets for it.
class PopPage_RecycleEquipPage : public PageWith<PopPage_RecycleEquipPageModel> {
public:
    struct Params {
        engine::Text equipFullIdx;
    };

protected:
    void OnBringIn() override;
};
