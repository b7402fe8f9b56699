#pragma once

#include "game/common/Cost.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Offers to double the effect of a piece in the hangar's plane for some hours.
class PopPage_Strengthen : public AbstractPage {
public:
    struct Params {
        engine::Text equipIdx = "";
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Tip;  // says which resources are missing
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostVal;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> EquippedBKG;
    // The piece's effect now and when strengthened, and what the plane has then.
    UIBinding::Property<engine::Text> Attr;
    UIBinding::Property<engine::Text> StrengthenedAttr;
    UIBinding::Collection<AttrGainItem> Gains;

    void OnTapOk();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void ShowEffect();

    engine::Text equipIdx;
    EquipmentRecordIndexDetail detail;
    Cost price;
};
