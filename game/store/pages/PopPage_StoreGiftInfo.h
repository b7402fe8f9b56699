#pragma once

#include "game/store/pages/BaseCostModel.h"
#include "game/store/pages/GoodsItem.h"

class PopPage_StoreGiftInfoModel : public BaseCostModel {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Collection<GoodsItem> GoodsItemList;
    UIBinding::BoolProperty IsPurchasePage;

    void Show(std::vector<IAP::IAPRes> goods);
    void OfferFor(const BuyData& offer);
    void OnTapPurchase();

private:
    engine::Callable<void()> onTapPurchase;
};

/// Shows what is in a pack of the store. It can also sell it.
class PopPage_StoreGiftInfo : public PageWith<PopPage_StoreGiftInfoModel> {
public:
    struct Params {
        std::vector<IAP::IAPRes> GoodsItem;
        engine::Text Title = "";  // what the player reads
        ::BuyData BuyData = {};   // without an action nothing is sold
    };

protected:
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }
};
