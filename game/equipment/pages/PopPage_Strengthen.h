#pragma once

#include "game/common/Cost.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Offers to make a piece of the plane in the hangar twice as good for some hours.
class PopPage_Strengthen : public AbstractPage {
public:
    struct Params {
        engine::Text equipIdx = "";
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Tip;  // what is missing
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostVal;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> EquippedBKG;
    // What the piece does, and will do.
    UIBinding::Property<engine::Text> Attr;
    UIBinding::Property<engine::Text> StrengthenedAttr;

    void OnTapOk();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    engine::Text equipIdx;
    EquipmentRecordIndexDetail detail;
    Cost price;
};
