#pragma once

#include "game/chests/slots/ChestPreview.h"
#include "game/store/pages/CostItem.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_BuyStoreChestPageModel : public AbstractMode {
public:
    int chestId = 0;

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Gold;
    UIBinding::Property<engine::Text> Chip;
    UIBinding::Property<engine::Text> Blueprint;
    UIBinding::Property<engine::Text> LeagueStr;
    UIBinding::BoolProperty LeastShow;
    UIBinding::Collection<LeastBpItem> LeastItemList;
    engine::Ref<CostItem> Price = engine::Make<CostItem>();

    void Show(int chest);
    void OnTapPurchase();

private:
    void OnPaid();

    int _league = 0;  // for which the chest was described
};

/// Offers a chest that the store sells. It is opened right after the purchase.
class PopPage_BuyStoreChestPage : public PageWith<PopPage_BuyStoreChestPageModel> {
public:
    struct Params {
        int ChestId;
    };

protected:
    void OnBringIn() override { StandardModel()->Show(Param.As<Params>().ChestId); }
};
