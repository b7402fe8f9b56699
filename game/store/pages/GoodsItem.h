#pragma once

#include "game/store/iap/IAPProduct.h"
#include "game/ui/binding/ItemContext.h"

/// One kind of goods in a pack of the store.
class GoodsItem : public UIBinding::ItemContext {
public:
    UIBinding::BoolProperty IsPlane;
    UIBinding::BoolProperty IsBox;
    UIBinding::BoolProperty IsBp;
    UIBinding::Property<engine::Text> Category;  // the sign of the plane's category, for blueprints
    UIBinding::Property<engine::Text> Name;
    UIBinding::ColorProperty NameColor;
    UIBinding::IntProperty Amount;
    UIBinding::Property<engine::Text> Icon;  // of all but planes
    UIBinding::Property<engine::Text> PlaneIcon;

    void SetUp(const IAP::IAPRes& goods);
    /// Tells more about planes and chests.
    void Click() override;

private:
    void ShowName(const IAP::IAPRes& goods);
    void ShowIcon(const IAP::IAPRes& goods);

    engine::Text _planeCode;
    int _chestId = 0;
};
